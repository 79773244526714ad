/** What an address that can't be shown says; a number that isn't here reads like 404. */
export const errorTexts: Record<string, string> = {
  403: 'You Don’t Have Permission to View This Page',
  404: 'The Page You’re Looking For Doesn’t Exist',
  405: 'Method Not Supported',
  500: 'Something Went Wrong',
}

export const knownError = (type: string) => (Object.hasOwn(errorTexts, type) ? type : '404')
