import ts from 'typescript'

/** What opens another page, or leaves the one on screen. */
const moves =
  /^(router\.(push|replace|replaceAll|pushTab|back)|pages\.(open|redirect|relaunch|back|close)|switchTabbar|goBackByName|navigateBackToDifferent|showContract)$/
const askers = ['useSubmit', 'useRequest']

const scriptOf = (code: string) => /<script setup[^>]*>([\s\S]*?)<\/script>/.exec(code)?.[1] ?? code

/**
 * Pages that open after an answer, inside the function that only asks for it. An answer may come when the user is on
 * another page or signed out, so what follows from it stands in `done`, which `useSubmit` calls for whoever still waits.
 */
export function lateMoves(file: string, code: string): string[] {
  const source = ts.createSourceFile(file, scriptOf(code), ts.ScriptTarget.Latest, true)
  const functions = new Map<string, ts.Node>()
  const sent: ts.Node[] = []
  const faults = new Set<string>()

  const follow = (node: ts.Node, visit: (node: ts.Node) => void): void => {
    visit(node)
    ts.forEachChild(node, child => follow(child, visit))
  }
  follow(source, node => {
    if (ts.isFunctionDeclaration(node) && node.name) functions.set(node.name.text, node)
    if (ts.isVariableDeclaration(node) && node.initializer && ts.isArrowFunction(node.initializer)) {
      functions.set(node.name.getText(source), node.initializer)
    }
    const isAsker = ts.isCallExpression(node) && askers.includes(node.expression.getText(source))
    if (isAsker && node.arguments[0]) sent.push(node.arguments[0])
  })
  for (const asked of sent) {
    const body = functions.get(asked.getText(source)) ?? asked
    let firstAnswer = Infinity
    follow(body, node => {
      if (ts.isAwaitExpression(node)) firstAnswer = Math.min(firstAnswer, node.getEnd())
    })
    follow(body, node => {
      if (!ts.isCallExpression(node) || node.getStart(source) < firstAnswer) return
      const called = node.expression.getText(source)
      if (moves.test(called)) faults.add(`${file} calls ${called} while it asks: do it in "done"`)
    })
  }
  return [...faults]
}
