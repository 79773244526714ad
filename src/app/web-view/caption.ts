/** Titles carry the site's name and tagline behind a bar; a narrow screen has room for the page's own. */
export const shortTitle = (title: string) => title.split(/\s*[|｜]/)[0]?.trim() || title
