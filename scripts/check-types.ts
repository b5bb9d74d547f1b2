// Checks the types and templates of the given files and folders only, which is much faster than a build.
import { statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { NgtscProgram, OptimizeFor, readConfiguration } from '@angular/compiler-cli';
import ts from 'typescript';
import { filesIn, ROOT } from './lib/files';

/**
 * Folders are replaced by the TypeScript files in them; a file given by name stays only if it ends
 * in `.ts`, so a style sheet is passed over.
 */
const files = process.argv
  .slice(2)
  .flatMap((path) => (statSync(resolve(ROOT, path)).isDirectory() ? filesIn(path, /\.ts$/) : [path]))
  .filter((path) => path.endsWith('.ts'))
  .map((path) => resolve(ROOT, path));

const { options, rootNames } = readConfiguration(join(ROOT, 'tsconfig.json'));
/**
 * Ambient declarations are imported by nobody, so they must be named as roots, or imports such as
 * `*.css` would have no type.
 */
const declarations = rootNames.filter((path) => path.endsWith('.d.ts'));
const program = new NgtscProgram([...files, ...declarations], options, ts.createCompilerHost(options));

/**
 * Imported files are loaded into the program as well, but faults are asked for only in the given
 * ones. The last of the three sources adds Angular's own checks, templates included.
 */
const faults = files.flatMap((path) => {
  const file = program.getTsProgram().getSourceFile(path);
  if (!file) return [];
  return [
    ...program.getTsSyntacticDiagnostics(file),
    ...program.getTsSemanticDiagnostics(file),
    ...program.compiler.getDiagnosticsForFile(file, OptimizeFor.WholeProgram),
  ];
});
if (faults.length) {
  const host = {
    getCurrentDirectory: () => ROOT,
    getCanonicalFileName: (name: string) => name,
    getNewLine: () => '\n',
  };
  console.error(ts.formatDiagnostics(faults, host));
  process.exit(1);
}
