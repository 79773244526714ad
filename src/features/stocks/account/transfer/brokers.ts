/**
 * Lists the brokers that a transfer of shares can name, and searches them by their English or
 * Chinese names. The nameEn of the chosen broker goes into the transfer request, so changing that
 * text also changes what is sent.
 */
export interface Broker {
  nameEn: string
  nameCn: string
}

const broker = (nameEn: string, nameCn: string): Broker => ({ nameEn, nameCn })

/** Brokers from and to which shares can be moved. */
export const brokers: Broker[] = [
  broker('IBKR', '盈透证券'),
  broker('Tiger Brokers', '老虎证券'),
  broker('Charles Schwab', '嘉信理财'),
  broker('Fidelity Investments', '富达投资'),
  broker('Firstrade', '第一证券'),
  broker('Goldman Sachs', '高盛'),
  broker('Morgan Stanley', '摩根士丹利'),
  broker('Futu Moomoo', '富途证券'),
  broker('Longbridge Securities', '长桥证券'),
  broker('VCSC', '华盛证券'),
  broker('Webull', '微牛证券'),
  broker('Snowball Securities', '雪盈证券'),
  broker('HSBC Securities', '汇丰证券'),
  broker('Standard Chartered Securities', '渣打银行'),
  broker('Citi Securities', '花旗证券'),
  broker('UBS', '瑞银集团'),
  broker('J.P. Morgan', '摩根大通'),
  broker('Saxo Bank', '盛宝银行'),
  broker('Swissquote', '瑞讯银行'),
  broker('IG Group', 'IG集团'),
  broker('CMC Markets', 'CMC Markets'),
  broker('BBAE', '必贝证券'),
  broker('ZhiFu', '致富证券'),
  broker('FuXing', '复星证券'),
  broker('ZhuoRui', '卓锐证券'),
]

/**
 * Finds the text anywhere in either name, whatever its case: "TIGER" finds Tiger Brokers. An empty
 * text is part of every name and gives the whole list; no match gives an empty one. The order of
 * the list is kept.
 */
export function findBrokers(text: string): Broker[] {
  const wanted = text.toLowerCase()
  return brokers.filter(({ nameEn, nameCn }) => [nameEn, nameCn].some(name => name.toLowerCase().includes(wanted)))
}
