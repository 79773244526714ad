/** Where every withdrawal stands that has reached the platform. */
export const withdrawalRecords = { name: 'orderHistory', params: { type: 'WITHDRAW' } } as const
