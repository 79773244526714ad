/**
 * The tabs of a browser share one login. When another tab signs out or somebody else in, this one starts anew,
 * so that nobody acts in one user's name on what another user sees.
 */
export function followOtherTabs(): void {
  addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key === 'token' && oldValue !== newValue) location.reload()
  })
}
