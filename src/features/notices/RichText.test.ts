/*
 * Mounts RichText with hostile and with untidy HTML, and looks at the elements and words that come
 * out.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { mount } from '../../../scripts/mount'
import RichText from './RichText'

test('nothing in a text can act, and none of its words is lost', () => {
  // The form is an unknown tag, so it goes while its words stay; a script goes together with its
  // content. No space stands between the links, hence "herethere" below.
  const html = `<p onclick="steal()">Read <b>this</b></p><script>steal()</script><img src="javascript:steal()" onerror="steal()">
    <a href="javascript:steal()">here</a><a href="https://example.com/">there</a><form>and <input>here</form>`
  const text = mount(() => h(RichText, { html })).host
  expect(text.innerHTML).not.toMatch(/steal|onclick|onerror|javascript|input/)
  expect([...text.querySelectorAll('a')].map(link => link.href)).toEqual(['https://example.com/'])
  expect(text.textContent?.replace(/\s+/g, ' ').trim()).toBe('Read this herethereand here')
})

test('paragraphs stay apart and pictures are found, however the platform wrote them', () => {
  const draw = (html: string) => mount(() => h(RichText, { html })).host
  // A text without any tag has its line breaks turned into br elements.
  expect(draw('One.\nTwo.').querySelectorAll('br')).toHaveLength(1)
  expect(draw('<section>One.</section><section>Two.</section>').querySelectorAll('section')).toHaveLength(2)
  // The address has no host, so it is completed from the platform's site.
  expect(draw('<img src="/files/news.png">').querySelector('img')?.src).toMatch(/^https?:\/\/.+\/files\/news.png$/)
})
