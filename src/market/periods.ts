/** Chart periods by the number under which screens and the phone's memory know them. */
const periodNames: Record<string, string> = {
  4: '1min',
  5: '5min',
  6: '15min',
  7: '30min',
  8: '60min',
  20004: '4h',
  0: '1day',
  1: '1week',
  2: '1month',
}

export const GetPeriodName = (id: number | string): string | undefined => periodNames[id]
