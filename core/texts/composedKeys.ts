/*
 * Works out which text keys the template strings of source files can produce, using the TypeScript
 * checker. One project snapshot serves all the files. In each file the syntax tree is flattened
 * once, then every template is expanded by joining its fixed parts with the possible values of its
 * expressions. `valuesOf` and `expand` call each other, as a value may itself come from a
 * template. An expression that cannot be resolved drops its template from the result.
 */
import type { CallExpression, Identifier, Node, SourceFile, TemplateExpression, VariableDeclaration } from "typescript/ast";
import {
  isArrowFunction,
  isCallExpression,
  isFunctionDeclaration,
  isIdentifier,
  isTemplateExpression,
  isVariableDeclaration,
} from "typescript/ast/is";
import { API, isIntrinsicType, isLiteralType, isUnionType, type Checker, type Type } from "typescript/sync";

/** Returns the values of a literal type, or undefined for other types. */
function literalsOf(type: Type): string[] | undefined {
  if (isLiteralType(type)) return [String(type.value)];
  if (!isUnionType(type)) return undefined;
  // An optional value still counts as literal: `"a" | undefined` gives `["a"]`.
  const parts = type.getTypes().filter((part) => !isIntrinsicType(part) || !["undefined", "null"].includes(part.intrinsicName));
  const values = parts.map(literalsOf);
  // One part without a literal value makes the whole union unknown, so no partial list is
  // returned.
  return values.every((part) => part !== undefined) ? values.flat() : undefined;
}

const descendants = (node: Node): Node[] => {
  const found: Node[] = [node];
  // `void` matters, because `forEachChild` stops at the first truthy result and `push` returns the
  // new length.
  node.forEachChild((child) => void found.push(...descendants(child)));
  return found;
};

const isFunction = (node: Node) => isArrowFunction(node) || isFunctionDeclaration(node);
const isInside = (node: Node, scope: Node) => node.pos >= scope.pos && node.end <= scope.end;
/** Returns the scope of a declaration. */
function scopeOf(declaration: Node) {
  // The walk begins at the parent, so a function's scope is the code around it, not its own body.
  // Outside functions it ends at the source file; blocks do not count as scopes.
  let node = declaration.parent;
  while (node.parent && !isFunction(node)) node = node.parent;
  return node;
}

/** Returns the named function that has the identifier as a parameter. */
function parameterOf({ text, parent }: Identifier) {
  for (let node: Node | undefined = parent; node; node = node.parent) {
    if (!isArrowFunction(node) && !isFunctionDeclaration(node)) continue;
    const index = node.parameters.findIndex(({ name }) => isIdentifier(name) && name.text === text);
    // The innermost function with a parameter of this name wins. Destructured parameters are not
    // matched.
    if (index < 0) continue;
    const declaration = isFunctionDeclaration(node) ? node : node.parent;
    const name = isFunctionDeclaration(declaration) || isVariableDeclaration(declaration) ? declaration.name : undefined;
    // An unnamed function, such as an inline callback, gives undefined, since its calls cannot be
    // found by name.
    return name && isIdentifier(name) ? { name: name.text, index, scope: scopeOf(declaration) } : undefined;
  }
  return undefined;
}

/** Returns the keys that a file's templates can produce, as far as types and calls within the file determine them. */
function composedIn(file: SourceFile, checker: Checker): string[] {
  const nodes = descendants(file);
  const calls: CallExpression[] = nodes.filter(isCallExpression);
  const variables: VariableDeclaration[] = nodes.filter(isVariableDeclaration);

  function valuesOf(node: Node, depth: number): string[] {
    // Ends the mutual recursion, for example when a function passes its own parameter on to
    // itself.
    if (depth > 5) return [];
    if (isTemplateExpression(node)) return expand(node, depth + 1);
    const literals = literalsOf(checker.getTypeAtLocation(node));
    if (literals || !isIdentifier(node)) return literals ?? [];
    const parameter = parameterOf(node);
    // A parameter takes the values of the arguments at its position in all matching calls; calls
    // that omit it add nothing.
    if (parameter)
      return calls
        .filter(({ expression }) => isIdentifier(expression) && expression.text === parameter.name)
        .filter((call) => isInside(call, parameter.scope) && call.arguments[parameter.index])
        .flatMap((call) => valuesOf(call.arguments[parameter.index]!, depth + 1));
    // Nodes are in source order, so the last matching declaration is used.
    const own = variables.findLast(({ name, parent }) => isIdentifier(name) && name.text === node.text && isInside(node, scopeOf(parent)));
    return own?.initializer && isTemplateExpression(own.initializer) ? expand(own.initializer, depth + 1) : [];
  }
  const expand = ({ head, templateSpans }: TemplateExpression, depth = 0) =>
    templateSpans.reduce(
      (texts, { expression, literal }) => {
        // With head `a.`, values `b` and `c` and the literal `.d`, the texts are `a.b.d` and
        // `a.c.d`. No values leave an empty list, and later expressions are then not evaluated.
        const values = texts.length ? valuesOf(expression, depth) : [];
        return texts.flatMap((text) => values.map((value) => text + value + literal.text));
      },
      [head.text],
    );
  // The arrow function keeps `flatMap` from passing its index as `depth`.
  return [...new Set(nodes.filter(isTemplateExpression).flatMap((template) => expand(template)))];
}

/** Returns the keys that the templates of these files can produce. */
export function composedTexts(root: string, files: string[]) {
  const api = new API({ cwd: root });
  try {
    // The first file selects the project, and the other files must belong to it. Paths are joined
    // without a separator, so the root or the file names must supply the slash.
    const [project] = api.createSnapshot({ openFiles: [`${root}${files[0]}`] }).getProjects();
    const { program, checker } = project!;
    return files.map((file) => ({ file, texts: composedIn(program.getSourceFile(root + file)!, checker) }));
  } finally {
    // Runs after a failure too. The results are plain strings and do not depend on the open API.
    api.close();
  }
}
