import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { constructorParametersDownlevelTransform } from '@angular/compiler-cli';
import ts from 'typescript';
import type { Plugin } from 'vitest/config';

const OPTIONS: ts.CompilerOptions = {
  target: ts.ScriptTarget.ES2022,
  module: ts.ModuleKind.ESNext,
  experimentalDecorators: true,
  isolatedModules: true,
  noResolve: true,
  noLib: true,
  types: [],
  sourceMap: true,
};

/**
 * Lets Vitest run the app's tests without building the app first: each file is translated by itself when a test
 * imports it, and Angular compiles its templates as they are used. This is what makes checking one room fast.
 */
export function angularJustInTime(): Plugin {
  return {
    name: 'angular-just-in-time',
    enforce: 'pre',
    transform(source, path) {
      const hasDecorators = path.endsWith('.ts') && /^\s*@[A-Z]\w+\(/m.test(source);
      return hasDecorators ? translate(path, withInlineTemplate(path, source)) : null;
    },
  };
}

/** Styles are left out: jsdom lays nothing out. */
function withInlineTemplate(path: string, source: string): string {
  const readTemplate = (file: string) => JSON.stringify(readFileSync(join(dirname(path), file), 'utf8'));
  return source
    .replace(/templateUrl: '(.+?)'/g, (_match, file: string) => `template: ${readTemplate(file)}`)
    .replace(/styleUrl: '.+?',|styleUrls: \[[^\]]*\],|styles: `[^`]*`,/g, '');
}

function translate(path: string, source: string) {
  const file = ts.createSourceFile(path, source, ts.ScriptTarget.ES2022, true);
  const host = {
    ...ts.createCompilerHost(OPTIONS),
    getSourceFile: (name: string) => (name === path ? file : undefined),
  };
  const program = ts.createProgram([path], OPTIONS, host);
  const result = { code: '', map: '' };
  const keep = (name: string, text: string) => (result[name.endsWith('.map') ? 'map' : 'code'] = text);
  // Angular's own transformer also declares the signal inputs, outputs and queries for its run-time compiler.
  program.emit(file, keep, undefined, false, { before: [constructorParametersDownlevelTransform(program)] });
  return result;
}
