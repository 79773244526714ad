import ca from 'circle-flags/flags/ca.svg?no-inline'
import eu from 'circle-flags/flags/eu.svg?no-inline'
import hk from 'circle-flags/flags/hk.svg?no-inline'
import nz from 'circle-flags/flags/nz.svg?no-inline'
import us from 'circle-flags/flags/us.svg?no-inline'

export const licensedIn = [eu, us, ca, nz, hk]
export const currenciesOf = [us, eu, hk]
