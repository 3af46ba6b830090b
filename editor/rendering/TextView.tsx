/*
 * Renders the children of an element, with marks as nested tags and links as anchors. A link whose
 * URL is rejected, like any other inline element, becomes a plain span, so its text stays
 * readable. Inline elements render their own children by using TextView again.
 */
import type { ReactNode } from "react";
import { childrenOf } from "#common/document/document.ts";
import { isText, marks, type Element, type TextNode } from "#common/document/types.ts";
import { clientPath, safeUrl } from "./safeUrl.ts";
import { linkAttributes, markStyles } from "./marks.ts";

function renderMarks(node: TextNode): ReactNode {
  // Folding from the right makes the first mark of the shared list the outermost tag, so the
  // nesting does not depend on the order of properties in the node.
  return marks.reduceRight<ReactNode>((inner, mark) => {
    if (node[mark] !== true) return inner;
    const { tag: Tag, className } = markStyles[mark];
    return <Tag className={className}>{inner}</Tag>;
  }, node.text);
}

/** Text of an element with marks and links. */
export const TextView = ({ element }: { element: Element }): ReactNode =>
  childrenOf(element).map((child, index) => {
    if (isText(child)) return <span key={index}>{renderMarks(child)}</span>;
    const target = child.type === "link" ? safeUrl(child.props?.url) : undefined;
    const ownPath = target && clientPath(target);
    const text = <TextView element={child} />;
    // Links to pages of the client open in the same window.
    const linkProps = ownPath ? { ...linkAttributes, href: ownPath, target: undefined } : { ...linkAttributes, href: target };
    return target ? (
      <a key={index} {...linkProps}>
        {text}
      </a>
    ) : (
      <span key={index}>{text}</span>
    );
  });
