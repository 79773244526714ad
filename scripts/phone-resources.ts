import { readFileSync } from 'node:fs'
import { replaceIn } from './phone-files.ts'

export type Change = [from: RegExp, to: string]

interface Resource {
  name: string
  type: string
  /** Tells it from others in Xcode's list. */
  number: number
}

const idOf = (kind: 1 | 2, { number }: Resource) =>
  `5A0C1E00${kind === 1 ? '2' : '3'}F1${String(number).padStart(13, '0')}`

const listOf = (project: string) => `${project}/App/App.xcodeproj/project.pbxproj`

/** Xcode takes only files that its project names: as a file, in its folder, and among what goes into the app. */
export function addResource(project: string, resource: Resource, ...more: Change[]): void {
  const { name, type } = resource
  const [file, use] = [idOf(1, resource), idOf(2, resource)]
  const entries: Change[] = [
    [
      /(?=\/\* End PBXBuildFile section)/,
      `\t\t${use} /* ${name} in Resources */ = {isa = PBXBuildFile; fileRef = ${file} /* ${name} */; };\n`,
    ],
    [
      /(?=\/\* End PBXFileReference section)/,
      `\t\t${file} /* ${name} */ = {isa = PBXFileReference; lastKnownFileType = ${type}; path = ${name}; sourceTree = "<group>"; };\n`,
    ],
    [/(?=\t+\w+ \/\* Info\.plist \*\/,)/, `\t\t\t\t${file} /* ${name} */,\n`],
    [/isa = PBXResourcesBuildPhase;[^]*?files = \(\n/, `$&\t\t\t\t${use} /* ${name} in Resources */,\n`],
  ]
  replaceIn(listOf(project), [...entries, ...more], name)
}

export const hasResource = (project: string, resource: Resource) =>
  readFileSync(listOf(project), 'utf8').split(idOf(1, resource)).length === 4
