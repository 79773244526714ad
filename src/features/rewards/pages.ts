import { pages as blindBox } from './blind-box/pages'
import { pages as centre } from './centre/pages'
import { pages as goods } from './goods/pages'
import { pages as lottery } from './lottery/pages'

export const pages = [...centre, ...blindBox, ...lottery, ...goods]
