/** Fields for a blockchain and an address on it, for other forms that need one. */
export { default as AddressField } from './withdraw/AddressField.vue'
export { default as NetworkField } from './withdraw/NetworkField.vue'

/** The user's two address books: what is saved there, and how it is changed. */
export { readAddress, readPayee } from './addresses/entries'
export type { AddressBookChange, AddressBookEntry } from './addresses/records'
export { changeAfterCheck, saveAfterCheck } from './addresses/save'
export { askEntry, type EntryKey } from './addresses/saved-entry'
export { useCoins } from './addresses/use-coins'
