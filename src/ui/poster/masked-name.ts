/** Enough of a name to know its owner by, and not enough to write to them. */
export const maskedName = (name = ''): string => (name.length > 3 ? `${name.slice(0, 5)}***` : name)
