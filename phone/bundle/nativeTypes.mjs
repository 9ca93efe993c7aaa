import { globSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';

const { combineSchemasInFileList } = createRequire(import.meta.url)(
  '@react-native/codegen/lib/cli/combine/combine-js-to-schema',
);

const packages = globSync(['node_modules/*/package.json', 'node_modules/@*/*/package.json']);
const sources = packages.flatMap(file => {
  const { codegenConfig } = JSON.parse(readFileSync(file, 'utf8'));
  const libraries = codegenConfig?.libraries ?? [codegenConfig];
  return libraries.flatMap(library => (library?.jsSrcsDir ? join(dirname(file), library.jsSrcsDir) : []));
});

const kinds = {
  String: 'string',
  StringLiteral: 'string',
  Number: 'number',
  Double: 'number',
  Float: 'number',
  Int32: 'number',
  Boolean: 'boolean',
  Function: 'function',
  Object: 'object',
  GenericObject: 'object',
  TypeAlias: 'object',
  Array: 'array',
};
const own = annotation => (annotation.type === 'NullableTypeAnnotation' ? annotation.typeAnnotation : annotation);
const kindOf = annotation => kinds[own(annotation).type.replace('TypeAnnotation', '')] ?? 'any';
const canMiss = ({ optional, typeAnnotation }) => optional || typeAnnotation.type === 'NullableTypeAnnotation';

function methodsOf({ spec }) {
  const methods = spec.methods.filter(({ typeAnnotation }) => own(typeAnnotation).params);
  return Object.fromEntries(
    methods.map(({ name, typeAnnotation }) => {
      const { params, returnTypeAnnotation } = own(typeAnnotation);
      const takes = params.map(param => ({ kind: kindOf(param.typeAnnotation), canMiss: canMiss(param) }));
      return [name, { takes, isPromise: returnTypeAnnotation.type === 'PromiseTypeAnnotation' }];
    }),
  );
}

/** The types that the native modules of a system accept, read from the packages' sources as builds for phones do. */
export function nativeTypes(system) {
  const { modules } = combineSchemasInFileList(sources, system, /\/__\w+__\/|react-native-web\//);
  const natives = Object.values(modules).filter(
    ({ type, excludedPlatforms = [] }) =>
      type === 'NativeModule' && !excludedPlatforms.some(name => name.toLowerCase() === system),
  );
  return Object.fromEntries(natives.map(each => [each.moduleName, methodsOf(each)]));
}
