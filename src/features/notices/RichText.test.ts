import { expect, test } from 'vitest'
import { h } from 'vue'
import { mount } from '../../../scripts/mount'
import RichText from './RichText'

test('nothing in a text can act, and none of its words is lost', () => {
  const html = `<p onclick="steal()">Read <b>this</b></p><script>steal()</script><img src=x onerror="steal()">
    <a href="javascript:steal()">here</a><a href="https://example.com/">there</a><form>and <input>here</form>`
  const text = mount(() => h(RichText, { html })).host
  expect(text.innerHTML).not.toMatch(/steal|onclick|onerror|javascript|input/)
  expect([...text.querySelectorAll('a')].map(link => link.href)).toEqual(['https://example.com/'])
  expect(text.textContent?.replace(/\s+/g, ' ').trim()).toBe('Read this herethereand here')
})
