import { childrenOf, readDocument, rootElement } from "./document.ts";
import { isText, type Element } from "./types.ts";

/** Matches "/files/view/f1" and captures "f1". */
const filePath = /\/files\/view\/([^/?#]+)/;

/** Returns the id of the stored file at a URL, on any host. */
export const fileIdOf = (url: unknown): string | undefined => (typeof url === "string" ? filePath.exec(url)?.[1] : undefined);

function collectFileIds(element: Element, ids: Set<string>) {
  const id = fileIdOf(element.props?.src);
  if (id) ids.add(id);
  for (const child of childrenOf(element)) if (!isText(child)) collectFileIds(child, ids);
}

/** Returns the ids of all stored files in a document. The service must check whether the author can read them. */
export function filesOfDocument(text: string | null | undefined): string[] {
  const ids = new Set<string>();
  for (const block of readDocument(text)) collectFileIds(rootElement(block), ids);
  return [...ids];
}
