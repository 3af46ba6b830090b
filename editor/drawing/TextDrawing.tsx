import type { ReactNode } from "react";
import { childrenOf } from "#common/document/document.ts";
import { isText, marks, type Element, type TextNode } from "#common/document/types.ts";
import { pageHere, safeAddress } from "./address.ts";
import { linkAttributes, markLooks } from "./marks.ts";

function drawMarks(node: TextNode): ReactNode {
  return marks.reduceRight<ReactNode>((inner, mark) => {
    if (node[mark] !== true) return inner;
    const { tag: Tag, look } = markLooks[mark];
    return <Tag className={look}>{inner}</Tag>;
  }, node.text);
}

/** Text with its marks and links, as it stands in an element. */
export const TextDrawing = ({ element }: { element: Element }): ReactNode =>
  childrenOf(element).map((child, index) => {
    if (isText(child)) return <span key={index}>{drawMarks(child)}</span>;
    const target = child.type === "link" ? safeAddress(child.props?.url) : undefined;
    const here = target && pageHere(target);
    const text = <TextDrawing element={child} />;
    return target ? (
      <a key={index} {...linkAttributes} {...(here ? { href: here, target: undefined } : { href: target })}>
        {text}
      </a>
    ) : (
      <span key={index}>{text}</span>
    );
  });
