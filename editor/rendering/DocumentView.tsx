/*
 * Renders stored blocks as read-only React elements. Each block passes its details and root
 * element to a recursive view, which looks up the kind of an element, puts its content into the
 * frame and leaves text to TextView. What a reader changes goes up through callbacks into the
 * state of the block, and comes back down as properties laid over the stored ones.
 */
import { memo, useMemo, useState, type CSSProperties } from "react";
import { childrenOf, textOfBlock } from "#common/document/document.ts";
import { isText, type Align, type Block, type Element, type Properties } from "#common/document/types.ts";
import { kindOf } from "../blocks/index.ts";
import type { BlockDetails, BlockKind, Changes, ElementDetails } from "../blocks/kind.ts";
import { blockDetailsOf, frameOf } from "./frame.ts";
import { numberItems } from "./numbers.ts";
import { TextView } from "./TextView.tsx";

/** Read-only document. */
export function DocumentView({ blocks }: { blocks: Block[] }) {
  // A number depends on the blocks above, so the whole list is counted here. Passing down a plain
  // number lets the memoised blocks skip rendering when neither their block nor their number
  // changed.
  const numbers = useMemo(() => numberItems(blocks.map(blockDetailsOf)), [blocks]);
  return blocks.map((block, index) => <BlockView key={block.id} block={block} number={numbers[index]} />);
}

/** Read-only block. Its state contains changes by the reader, such as opened items, which are not part of the document. */
const BlockView = memo(function BlockView({ block, number }: { block: Block; number?: number }) {
  const [localState, setLocalState] = useState<{ props: Record<string, Properties>; align?: Align }>({ props: {} });
  const kind = kindOf(block.type);
  const root = block.value[0];
  const details = { ...blockDetailsOf(block), number };
  if (localState.align) details.align = localState.align;

  if (!kind || block.value.length !== 1 || root?.type !== kind.root) {
    // Content that this version does not support is displayed as text.
    return (
      <div data-block-id={block.id} style={{ marginLeft: details.depth * 20 }} className="whitespace-pre-wrap">
        {textOfBlock(block)}
      </div>
    );
  }
  const changes: Changes = {
    // Merges into the latest state instead of the rendered one, so several calls before the next
    // render add up, also for different elements of the block.
    setProps: (id, props) =>
      setLocalState((current) => ({ ...current, props: { ...current.props, [id]: { ...current.props[id], ...props } } })),
    setAlign: (align) => setLocalState((current) => ({ ...current, align })),
  };
  return <ElementView {...{ kind, element: root, block: details, changes, localProps: localState.props }} parents={[]} path={[]} />;
});

type ElementViewProps = {
  kind: BlockKind;
  element: Element;
  block: BlockDetails;
  /**
   * Nearest ancestor first, because each level puts its own element in front. Empty for the root,
   * by which frameOf recognises it.
   */
  parents: ElementDetails[];
  /**
   * Child indexes from the root downwards: [2, 0] is the first child of the root's third child.
   */
  path: number[];
  changes: Changes;
  localProps: Record<string, Properties>;
};

function ElementView({ kind, element: stored, block, parents, path, changes, localProps }: ElementViewProps) {
  const elementKind = kind.elements[stored.type];
  if (!elementKind) return <TextView element={stored} />;
  // Properties set by the reader win over stored ones, and the stored element is copied, not
  // modified. Children receive the merged element as their parent, so they see the reader's
  // changes too.
  const element = localProps[stored.id] ? { ...stored, props: { ...stored.props, ...localProps[stored.id] } } : stored;
  const context = { element, block, parents, path };
  const { tag: Tag, className, attributes } = frameOf(elementKind, context) as { tag: "div"; className: string; attributes: object };
  const { content, inner = [], Component } = elementKind;

  function renderContent() {
    if (content === "void") return null;
    if (content === "text" || content === "plain") return <TextView element={element} />;
    return childrenOf(element).map(
      (child, index) =>
        !isText(child) && (
          <ElementView
            key={index}
            {...{ kind, block, changes, localProps }}
            element={child}
            parents={[element, ...parents]}
            path={[...path, index]}
          />
        ),
    );
  }
  // Wrapping starts with the last inner tag, so the first one listed ends up outermost. The kind's
  // component follows the wrapped content, inside the frame but outside the inner tags.
  return (
    <Tag {...(attributes as { style?: CSSProperties })} className={className}>
      {inner.reduceRight(
        (rendered, { tag, className }) => {
          const Inner = tag as "div";
          return <Inner className={className}>{rendered}</Inner>;
        },
        <>{renderContent()}</>,
      )}
      {Component && <Component {...context} isEditable={false} isSelected={false} changes={changes} />}
    </Tag>
  );
}
