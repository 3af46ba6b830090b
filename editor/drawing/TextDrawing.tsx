/*
 * Turns an element's children into React nodes: texts get their mark tags, and other children
 * recurse, as links if their URL passes the check and as plain spans otherwise, so their text
 * stays visible.
 */
import type { ReactNode } from "react";
import { childrenOf } from "#common/document/document.ts";
import { isText, marks, type Element, type TextNode } from "#common/document/types.ts";
import { clientPath, safeAddress } from "./address.ts";
import { linkAttributes, markStyles } from "./marks.ts";

function drawMarks(node: TextNode): ReactNode {
  // Working from the last mark inwards out leaves the first entry of `marks` as the outermost tag.
  return marks.reduceRight<ReactNode>((inner, mark) => {
    if (node[mark] !== true) return inner;
    const { tag: Tag, look } = markStyles[mark];
    return <Tag className={look}>{inner}</Tag>;
  }, node.text);
}

/** Text of an element with marks and links. */
export const TextView = ({ element }: { element: Element }): ReactNode =>
  childrenOf(element).map((child, index) => {
    if (isText(child)) return <span key={index}>{drawMarks(child)}</span>;
    const target = child.type === "link" ? safeAddress(child.props?.url) : undefined;
    const here = target && clientPath(target);
    const text = <TextView element={child} />;
    // Client paths clear `target` after the shared attributes are spread, so they open in the same
    // window.
    return target ? (
      <a key={index} {...linkAttributes} {...(here ? { href: here, target: undefined } : { href: target })}>
        {text}
      </a>
    ) : (
      <span key={index}>{text}</span>
    );
  });
