import { type Component, h } from 'vue'

type Load = () => Promise<{ default: Component }>

/** For the list of pages: one that takes a proof. */
export const checkPage =
  (load: Load): Load =>
  async () => {
    const [{ default: CheckPage }, { default: content }] = await Promise.all([import('./CheckPage.vue'), load()])
    return { default: () => h(CheckPage, { content }) }
  }
