// Fails on a class that does nothing on the phone, typos included. Takes folders or files; without any, all.
const { readdirSync, readFileSync, statSync } = require('node:fs');
const { join } = require('node:path');

const ts = require('typescript');

const { androidStyles } = require('./android-styles');

/**
 * Icon names can be spelt like classes, so `isLikely` passes over them.
 */
const GLYPHS = {
  ...require('@react-native-vector-icons/material-icons/glyphmaps/MaterialIcons.json'),
  ...require('@react-native-vector-icons/ionicons/glyphmaps/Ionicons.json'),
};
/**
 * Searched as text for a space, the name and a colon. Without the colon, `flex` would also be
 * found in `flexGrow:`.
 */
const NATIVE_STYLES = readFileSync(
  require.resolve('react-native/Libraries/Components/View/ReactNativeStyleAttributes.js'),
  'utf8',
);

/** The styling turns these into styles that the phone knows. */
const REWRITTEN = /^(--|visibility|textShadow|rotate|scale|translate|skew)/;

/** These compile, and still don't do on the phone what they do in the browser. */
const MISLEADING = [
  [/^italic$/, 'loses the font on the phone: use font-italic'],
  [/^truncate$/, 'cuts no text on the phone: use numberOfLines'],
  [/^(block|inline|inline-block|inline-flex|grid|table|fixed|sticky|grid-cols-.*|(space|divide)-.*)$/],
  [/(^|:)(hover|first|last|odd|even|(group|peer)-[\w-]+):/],
];
/** Outside a `className`, a text that starts a word like this is taken for classes. */
const STARTS_LIKE_A_CLASS = /^(active:)?(bg|text|border|type|font|rounded|min-[wh]|[pm][xytrbl]?|gap|size)-[\w[]/;
const SPELT_LIKE_A_CLASS = /^[a-z\d:./%#[\](),_-]+$/;

/**
 * Gives the words of the complaint, or undefined for a class that works. The misleading ones are
 * looked up before the style sheet, since they do compile and would pass there. One property that
 * the phone knows is enough.
 */
function faultOf(name, stylesheet) {
  if (name.startsWith('web:')) return undefined;
  const nothing = 'does nothing on the phone';
  const misleading = MISLEADING.find(([pattern]) => pattern.test(name));
  if (misleading) return misleading[1] ?? nothing;
  if (!Object.hasOwn(stylesheet, name)) return 'is no class on the phone';
  const properties = stylesheet[name].flatMap(({ entries }) => entries.map(([property]) => property));
  const isNative = (property) => REWRITTEN.test(property) || NATIVE_STYLES.includes(` ${property}:`);
  return properties.some(isNative) ? undefined : nothing;
}

/** Whether the text ends up in a `className`, rather than deciding what does. */
function isClassValue(node) {
  const { parent } = node;
  if (ts.isJsxAttribute(parent)) return /[cC]lassName$/.test(parent.name.getText());
  // Both branches reach the `className`, the condition doesn't: in `kind === 'big' ? 'p-4' :
  // 'p-2'` only the last two texts are classes.
  if (ts.isConditionalExpression(parent)) return parent.condition !== node && isClassValue(parent);
  if (ts.isBinaryExpression(parent)) {
    return parent.right === node && /^(&&|\|\||\?\?)$/.test(parent.operatorToken.getText()) && isClassValue(parent);
  }
  const passesOn = [ts.isJsxExpression, ts.isParenthesizedExpression, ts.isTemplateSpan, ts.isTemplateExpression];
  return passesOn.some((is) => is(parent)) && isClassValue(parent);
}

/**
 * In a `className` every word is returned. Elsewhere all words must be spelt like classes and one
 * must be a sign: known to the style sheet, or starting like a class. So `'text-smm px-2'` in a
 * `.tsx` file is checked and the typo found, while `'text-smm'` alone in a `.ts` file is passed
 * over.
 */
function classesIn(node, stylesheet) {
  const pieces = ts.isTemplateExpression(node)
    ? [node.head, ...node.templateSpans.map(({ literal }) => literal)]
    : ts.isStringLiteralLike(node)
      ? [node]
      : [];
  const words = pieces.flatMap(({ text }) => text.split(/\s+/)).filter(Boolean);
  if (words.length === 0 || isClassValue(node)) return words;
  const isSure = (word) => word.includes('-') && Object.hasOwn(stylesheet, word);
  const isLikely = (word) => STARTS_LIKE_A_CLASS.test(word) && !word.endsWith('-') && !Object.hasOwn(GLYPHS, word);
  const isSheetText = words.every((word) => SPELT_LIKE_A_CLASS.test(word) && !word.endsWith(':'));
  const inScreen = node.getSourceFile().fileName.endsWith('.tsx');
  const isSign = (word) => isSure(word) || (isLikely(word) && (inScreen || /^(bg|text-on)-/.test(word)));
  return isSheetText && words.some(isSign) ? words : [];
}

function* faultsIn(file, stylesheet) {
  // The last argument sets each node's `parent`, which `isClassValue` climbs.
  const source = ts.createSourceFile(file, readFileSync(file, 'utf8'), ts.ScriptTarget.Latest, true);
  // A page of its own has a style sheet of its own.
  if (source.text.startsWith("'use dom'")) return;
  const nodes = [source];
  for (const node of nodes) {
    // The loop also reaches the nodes pushed while it runs, and so walks the whole tree. `void`
    // matters: `forEachChild` stops at the first truthy result, and `push` returns the new length.
    node.forEachChild((child) => void nodes.push(child));
    for (const name of classesIn(node, stylesheet)) {
      const fault = faultOf(name, stylesheet);
      if (fault) yield `${file}:${source.getLineAndCharacterOfPosition(node.getStart()).line + 1}  "${name}" ${fault}`;
    }
  }
}

/**
 * A folder's listing holds its subfolders too; the test of the file extension below drops them.
 */
const filesIn = (path) =>
  statSync(path).isDirectory() ? readdirSync(path, { recursive: true }).map((name) => join(path, name)) : [path];

androidStyles().then(({ draw }) => {
  const { stylesheet } = draw({});
  const paths = process.argv.length > 2 ? process.argv.slice(2) : ['src', 'workbench'];
  // Leaves out `.test.ts`, `.web.tsx` and the like, as web files don't run on the phone.
  const files = paths.flatMap(filesIn).filter((file) => /(?<!\.test|\.web)\.tsx?$/.test(file));
  const faults = files.flatMap((file) => [...faultsIn(file, stylesheet)]);
  console.log(faults.length > 0 ? faults.join('\n') : `The classes of ${files.length} files compile for Android.`);
  // Setting the code rather than calling `process.exit` lets the output be written to its end.
  process.exitCode = faults.length > 0 ? 1 : 0;
});
