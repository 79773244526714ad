import { usePage } from '@/host/page'
import type { RouteName, Routes } from './pages'

type TextOf<Value> = unknown extends Value ? string : Extract<Value, string>

/** What the page was opened with, as it names it in its `pages.ts`: for choices that lead to another route. */
export const useOptions = <Name extends RouteName>() =>
  usePage().options as { [Option in keyof Routes[Name]]?: TextOf<Routes[Name][Option]> }
