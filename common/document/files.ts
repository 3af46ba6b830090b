import { childrenOf, readDocument } from "./document.ts";
import { isText, type Element } from "./types.ts";

const filePath = /\/files\/view\/([^/?#]+)/;

/** The stored file that an address shows, whoever's address it is. */
export const fileIdOf = (address: unknown): string | undefined => (typeof address === "string" ? filePath.exec(address)?.[1] : undefined);

function collect(element: Element, ids: Set<string>) {
  const id = fileIdOf(element.props?.src);
  if (id) ids.add(id);
  for (const child of childrenOf(element)) if (!isText(child)) collect(child, ids);
}

/** The ids of all stored files that a document shows. Whether its author may read them is for the service to check. */
export function filesOfDocument(text: string | null | undefined): string[] {
  const ids = new Set<string>();
  for (const block of readDocument(text)) collect({ id: "", type: "", children: block.value }, ids);
  return [...ids];
}
