/** What every room shows to the others. */
const VOCABULARY = '\\.(actions|selectors|model)\\.ts$';
const TEST = '\\.(spec|testing)\\.ts$';

const rule = (name, from, to) => ({ name, severity: 'error', from, to });

export default {
  forbidden: [
    rule('no-cycles', {}, { circular: true }),
    rule('common-knows-nothing-of-the-app', { path: '^src/common/', pathNot: TEST }, { path: '^src/app' }),
    rule(
      'core-sees-only-the-vocabulary-of-what-is-above',
      { path: '^src/app/core/', pathNot: TEST },
      { path: '^src/app/(?!core/)', pathNot: VOCABULARY },
    ),
    rule(
      'shared-sees-only-the-vocabulary-of-what-is-above',
      { path: '^src/app/shared/', pathNot: TEST },
      { path: '^src/app/(?!core/|shared/)', pathNot: VOCABULARY },
    ),
    rule(
      'features-keep-out-of-each-other',
      { path: '^src/app/(?!core/|shared/)([^/]+)/', pathNot: [TEST, 'app\\.routes\\.ts$'] },
      { path: '^src/app/(?!core/|shared/)', pathNot: ['^src/app/$1/', VOCABULARY, '\\.(component|service)\\.ts$'] },
    ),
    rule(
      'states-are-known-only-to-their-list',
      { pathNot: ['^src/app\\.config\\.ts$', '\\.providers\\.ts$', TEST] },
      { path: '\\.state\\.ts$' },
    ),
    rule('models-are-plain', { path: '\\.model\\.ts$' }, { path: 'node_modules/(@angular|@ngxs)/' }),
    rule('the-app-does-not-know-its-stand-ins', { path: '^src/' }, { path: '^(shop|phone|scripts|e2e)/' }),
    rule('test-helpers-stay-in-tests', { pathNot: [TEST, '^src/testing/'] }, { path: '^src/testing/' }),
    rule('the-shop-shares-only-models', { path: '^shop/' }, { path: '^src/', pathNot: '\\.model\\.ts$' }),
    rule('the-phone-does-not-know-the-app', { path: '^phone/' }, { path: '^src/app' }),
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsConfig: { fileName: 'tsconfig.json' },
    tsPreCompilationDeps: true,
    enhancedResolveOptions: { exportsFields: ['exports'], conditionNames: ['import', 'default'] },
  },
};
