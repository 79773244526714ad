import { readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import ts from 'typescript'
import type { Shape, Shapes } from '../src/api/shapes.ts'
import { readSources } from './sources.ts'
import { sourceFolder } from './texts.ts'

/** A platform leaves it away only where there is nothing to tell: the tag stands before the field or its whole record. */
function isTold(property: ts.Symbol): boolean {
  const [field] = property.declarations ?? []
  const tags = field ? [field, field.parent].flatMap(node => ts.getJSDocTags(node)) : []
  return tags.some(({ tagName }) => tagName.text === 'told')
}

/** How a value of this type is read. Records are numbered, so that one can hold itself and each is told once. */
class Reading {
  readonly records: Shapes['records'] = []
  private readonly numbers = new Map<ts.Type, number>()

  constructor(private readonly checker: ts.TypeChecker) {}

  shapeOf(type: ts.Type): Shape {
    const parts = type.isUnion() ? type.types : [type]
    const values = parts.filter(
      part => !(part.flags & (ts.TypeFlags.Undefined | ts.TypeFlags.Null | ts.TypeFlags.Void)),
    )
    if (!values.length) return 'any'
    const isNullable = parts.some(part => part.flags & ts.TypeFlags.Null)
    const shape = this.shapeOfValue(values)
    return isNullable && shape !== 'any' ? { orNull: shape } : shape
  }

  private shapeOfValue(values: ts.Type[]): Shape {
    const all = (flags: ts.TypeFlags) => values.every(value => value.flags & flags)
    if (all(ts.TypeFlags.StringLike)) return 'text'
    if (all(ts.TypeFlags.BooleanLike)) return 'flag'
    if (all(ts.TypeFlags.NumberLike)) return 'number'
    if (all(ts.TypeFlags.StringLike | ts.TypeFlags.NumberLike)) return 'figure'
    // A switch that is declared as whatever it may travel as.
    if (all(ts.TypeFlags.StringLike | ts.TypeFlags.NumberLike | ts.TypeFlags.BooleanLike)) return 'flag'
    const units = values.map(value => this.unitOf(value))
    if (units[0] && units.every(unit => unit === units[0])) return units[0]
    if (!values.every(value => value.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection))) return 'any'
    const [first] = values
    if (first && values.length === 1) {
      const element = this.checker.isArrayType(first)
        ? this.checker.getTypeArguments(first as ts.TypeReference)[0]
        : undefined
      if (element) return { list: this.shapeOf(element) }
      const entry = this.checker.getIndexTypeOfType(first, ts.IndexKind.String)
      if (entry && !first.getProperties().length) return { each: this.shapeOf(entry) }
    }
    if (values.some(value => this.checker.isArrayLikeType(value) || value.getCallSignatures().length)) return 'any'
    return this.record(values)
  }

  /** A time says in its type in which unit the app counts it. */
  private unitOf(type: ts.Type): 'seconds' | 'milliseconds' | undefined {
    const unit = type.isIntersection() && type.getProperty('countedIn')
    if (!unit) return undefined
    const name = this.checker.typeToString(this.checker.getNonNullableType(this.checker.getTypeOfSymbol(unit)))
    return JSON.parse(name) as 'seconds'
  }

  /** Of a record that comes in several forms, what one of them lacks may be absent. */
  private record(types: ts.Type[]): number {
    const key = types[0]!
    const known = types.length === 1 ? this.numbers.get(key) : undefined
    if (known !== undefined) return known
    const fields: Shapes['records'][number] = {}
    const number = this.records.push(fields) - 1
    if (types.length === 1) this.numbers.set(key, number)
    const names = new Set(types.flatMap(type => type.getProperties().map(({ name }) => name)))
    for (const name of names) {
      const found = types.map(type => type.getProperty(name))
      const properties = found.filter(property => property !== undefined)
      const declared = properties.map(property => this.checker.getTypeOfSymbol(property))
      const shapes = declared.map(type => this.shapeOf(type))
      // Every figure may be unknown to the app; whether the platform promises it, its own question mark says.
      const mayLack = declared.some(
        type =>
          type.aliasSymbol?.name !== 'Figure' &&
          type.isUnion() &&
          type.types.some(part => part.flags & ts.TypeFlags.Undefined),
      )
      const isOptional = mayLack || found.some(property => !property || property.flags & ts.SymbolFlags.Optional)
      const same = new Set(shapes.map(shape => JSON.stringify(shape))).size === 1
      const tags = properties[0]!.getJsDocTags(this.checker)
      const also = tags
        .find(tag => tag.name === 'also')
        ?.text?.map(({ text }) => text)
        .join('')
        .split(/[\s,]+/)
      fields[name] = {
        is: same ? shapes[0]! : 'any',
        ...(isOptional && { optional: properties.every(isTold) ? 2 : 1 }),
        ...(also && { also }),
        ...(tags.some(tag => tag.name === 'needed') && { needed: 1 }),
      }
    }
    return number
  }
}

/**
 * The tags that say how a field is read, where the compiler hands them to none: it passes over what stands behind another
 * field on its line.
 */
export function lostTags(file: ts.SourceFile): string[] {
  const heard = new Set<number>()
  const visit = (node: ts.Node): void => {
    if (ts.isPropertySignature(node) || ts.isInterfaceDeclaration(node))
      for (const tag of ts.getJSDocTags(node)) heard.add(tag.pos)
    ts.forEachChild(node, visit)
  }
  visit(file)
  return [...file.text.matchAll(/(?<!`)@(also|needed|told)\b.*/g)]
    .filter(({ index }) => !heard.has(index))
    .map(({ 0: text, index }) => `${file.fileName}:${file.getLineAndCharacterOfPosition(index).line + 1} ${text}`)
}

const root = dirname(dirname(fileURLToPath(import.meta.url)))

/** How the app reads the answer of each operation, from the types that the rooms declare. */
export function answerShapes(): Shapes & { files: string[] } {
  const files = readSources(sourceFolder).filter(({ code }) => /interface (Operations|Frames)\b/.test(code))
  const { config } = ts.readConfigFile(join(root, 'tsconfig.json'), path => readFileSync(path, 'utf8'))
  const { options } = ts.convertCompilerOptionsFromJson({ ...config.compilerOptions, types: [], lib: ['ES2023'] }, root)
  const program = ts.createProgram({
    rootNames: files.map(({ name }) => join(sourceFolder, name)),
    options: { ...options, incremental: false, tsBuildInfoFile: undefined },
  })
  const checker = program.getTypeChecker()
  const lost = program.getSourceFiles().flatMap(file => (file.isDeclarationFile ? [] : lostTags(file)))
  if (lost.length) throw new Error(`Each of these needs a line of its own before its field:\n${lost.join('\n')}`)
  const home = program.getSourceFile(join(sourceFolder, 'api/operations.ts'))!
  const declared = (name: string) => {
    const found = checker.getExportsOfModule(checker.getSymbolAtLocation(home)!).find(one => one.name === name)!
    return checker.getDeclaredTypeOfSymbol(found).getProperties()
  }
  const reading = new Reading(checker)
  const answers: Shapes['answers'] = {}
  for (const operation of declared('Operations')) {
    const gives = checker.getTypeOfSymbol(operation).getProperty('gives')
    if (gives) answers[operation.name] = reading.shapeOf(checker.getTypeOfSymbol(gives))
  }
  for (const frame of declared('Frames')) answers[frame.name] = reading.shapeOf(checker.getTypeOfSymbol(frame))
  return { answers, records: reading.records, files: files.map(({ name }) => join(sourceFolder, name)) }
}
