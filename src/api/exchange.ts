/*
 * Makes one posting function for each endpoint by binding its path to a shared prefix. These calls
 * don't pass through readResult as those of $api do, so the type of a result is only what the
 * caller claims.
 */
import { type Parameters, post_java, type Reply } from './request'

/**
 * The path is bound first and Result is chosen at each call; without it the result is unknown and
 * has to be narrowed before use.
 */
const send =
  (path: string) =>
  <Result = unknown>(parameters: Parameters = {}): Reply<Result> =>
    post_java<Result>(`zelvora/appApi/${path}`, parameters)

export const addPriceAlert = send('userPriceAlert/add')
export const getPriceAlertList = send('userPriceAlert/list')
export const deletePriceAlert = send('userPriceAlert/del')
export const addSubscription = send('flashExchange/subscription/add')
export const getRepeatTask = send('b2c2/repeatTask/list')
export const enableRepeatTask = send('b2c2/repeatTask/enable')
export const disableRepeatTask = send('b2c2/repeatTask/disable')
export const deleteRepeatTask = send('b2c2/repeatTask/delete')
export const getCoinPrecision = send('asset/getCoinPrecision')
export const getPriceLine = send('b2c2/canadaPriceLine')
export const parseIpCountry = send('ipCountry/parse')
