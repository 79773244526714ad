/** Signs requests when the build names no key of its own. Read by the app as well: no imports here. */
export const sandboxSigningKey = 'k3VbT9xQm2LrYp7WdZs5NfHc8JgUa4EoRi6XtKqBvM='
