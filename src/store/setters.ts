type Setters<State, Fields extends Record<string, keyof State>> = {
  [Name in keyof Fields]: (value: State[Fields[Name]]) => void
}

/** Actions that each write one field of a store. */
export function setters<State>() {
  return <const Fields extends Record<string, keyof State>>(fields: Fields) =>
    Object.fromEntries(
      Object.entries(fields).map(([name, field]) => [
        name,
        function (this: State, value: State[keyof State]) {
          this[field] = value
        },
      ]),
    ) as unknown as Setters<State, Fields>
}
