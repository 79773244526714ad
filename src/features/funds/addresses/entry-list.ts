/** One of several entries that are saved together. */
export type Keyed<Fields> = Fields & { key: number }

let last = 0
export const keyed = <Fields extends object>(fields: Fields): Keyed<Fields> => ({ ...fields, key: ++last })
