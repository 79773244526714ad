import { type Component, h } from 'vue'

type Loaded = Promise<{ default: Component }>

/** For the list of pages: one that takes a proof. As in that list, the page's own type is not asked for. */
export const checkPage =
  (load: () => Promise<unknown>): (() => Loaded) =>
  async () => {
    const [{ default: CheckPage }, { default: content }] = await Promise.all([
      import('./CheckPage.vue') as Loaded,
      load() as Loaded,
    ])
    return { default: () => h(CheckPage, { content }) }
  }
