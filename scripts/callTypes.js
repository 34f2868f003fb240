/*
 * Runs before the tests: writes down what each server call sends and reads, since types are gone when the app runs. It takes them from the
 * calls' declarations, and anew only after one of those files has changed. `service/callTypes.ts` holds requests and responses against it.
 */
const { createHash } = require('node:crypto');
const { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const { join, relative } = require('node:path');

const root = join(__dirname, '..');
const written = join(root, '.cache', 'callTypes.json');

const declarations = () =>
  readdirSync(join(root, 'src'), { recursive: true })
    .map((file) => `src/${file.replaceAll('\\', '/')}`)
    .filter((file) => /\/(api|core\/api\/\w+)\.ts$/.test(file))
    .sort();

/** Changes with the text of any of these files, and of this one. */
function stampOf(files) {
  const hash = createHash('sha1').update(readFileSync(__filename));
  for (const file of files) {
    const path = join(root, file);
    hash.update(`\n${file}\n`).update(existsSync(path) ? readFileSync(path) : '');
  }
  return hash.digest('hex');
}

function isCurrent(calls) {
  if (!existsSync(written)) return false;
  const { files, stamp } = JSON.parse(readFileSync(written, 'utf8'));
  return calls.every((file) => files.includes(file)) && stamp === stampOf(files);
}

function readTypes(calls) {
  const ts = require('typescript');
  const { config } = ts.readConfigFile(join(root, 'tsconfig.json'), ts.sys.readFile);
  const { options } = ts.parseJsonConfigFileContent({ ...config, include: [], files: calls }, ts.sys, root);
  const program = ts.createProgram(
    calls.map((file) => join(root, file)),
    { ...options, noEmit: true, types: [] },
  );
  const checker = program.getTypeChecker();
  const { TypeFlags } = ts;
  const plain = [
    [TypeFlags.StringLike, 'text'],
    [TypeFlags.NumberLike, 'number'],
    [TypeFlags.BooleanLike, 'flag'],
    [TypeFlags.Null, 'null'],
    [TypeFlags.Undefined | TypeFlags.Void, 'missing'],
    [TypeFlags.Never, 'never'],
  ];
  /** The fields of each record: a record may hold others of its own type. */
  const records = [];
  const numbers = new Map();

  const kindsOf = (type) => [...new Set((type.isUnion() ? type.types : [type]).map(kindOf))];
  function kindOf(type) {
    const name = plain.find(([flags]) => type.flags & flags)?.[1];
    if (name) return name;
    if (!(type.flags & (TypeFlags.Object | TypeFlags.Intersection))) return 'any';
    if (checker.isArrayType(type) || checker.isTupleType(type))
      return { list: [...new Set(checker.getTypeArguments(type).flatMap(kindsOf))] };
    if (!numbers.has(type)) {
      numbers.set(type, records.length);
      const fields = {};
      records.push(fields);
      for (const field of checker.getPropertiesOfType(type))
        fields[field.name] = kindsOf(checker.getTypeOfSymbol(field));
      const others = type.getStringIndexType();
      if (others) fields['*'] = kindsOf(others);
    }
    return numbers.get(type);
  }

  /** What a call is declared with: a text such as "GET Order/CancelOrder", or the path of another call. */
  function nameIn(call) {
    const [named] = call.arguments ?? [];
    const type = named && checker.getTypeAtLocation(named);
    if (!type || type.isStringLiteral()) return type?.value;
    const other = ts.isPropertyAccessExpression(named) && checker.getSymbolAtLocation(named.expression);
    const declared = other && other.flags & ts.SymbolFlags.Alias ? checker.getAliasedSymbol(other) : other;
    return declared && nameIn(declared.valueDeclaration?.initializer ?? {});
  }

  const found = {};
  function visit(node) {
    const type = ts.isCallExpression(node) && checker.getTypeAtLocation(node);
    const call = type && (type.isIntersection() ? type.types : [type]).find(({ symbol }) => symbol?.name === 'Call');
    const name = call && nameIn(node);
    if (!name) return ts.forEachChild(node, visit);
    const [sent, read] = checker.getTypeArguments(call).map(kindsOf);
    (found[name.replace(/^(GET |POST )?(\/api\/)?/i, '')] ??= []).push({ sent, read });
  }
  calls.forEach((file) => visit(program.getSourceFile(join(root, file))));
  const files = program
    .getSourceFiles()
    .map(({ fileName }) => relative(root, fileName).replaceAll('\\', '/'))
    .filter((file) => file.startsWith('src/'));
  return { files, calls: found, records };
}

module.exports = () => {
  const calls = declarations();
  if (isCurrent(calls)) return;
  const types = readTypes(calls);
  mkdirSync(join(root, '.cache'), { recursive: true });
  writeFileSync(written, JSON.stringify({ stamp: stampOf(types.files), ...types }));
};
