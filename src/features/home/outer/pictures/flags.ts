/*
 * Groups flag images into two ordered lists; `?no-inline` keeps Vite from embedding the files as
 * data URLs.
 */
import ca from 'circle-flags/flags/ca.svg?no-inline'
import eu from 'circle-flags/flags/eu.svg?no-inline'
import gb from 'circle-flags/flags/gb.svg?no-inline'
import nz from 'circle-flags/flags/nz.svg?no-inline'
import us from 'circle-flags/flags/us.svg?no-inline'

export const licensedIn = [eu, us, ca, nz]
export const currenciesOf = [us, eu, gb]
