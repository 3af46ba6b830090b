/*
 * Draws stored blocks as React elements without an editor. The list is numbered as a whole, then
 * each block merges its stored details with temporary changes held in local state and hands its
 * root element to a recursive drawing step. That step nests child elements until it reaches text
 * or void content. Interactive parts report changes back to the block's state, which redraws the
 * block while the stored data stays as it was.
 */
import { memo, useMemo, useState, type CSSProperties } from "react";
import { childrenOf, textOfBlock } from "#common/document/document.ts";
import { isText, type Align, type Block, type Element, type Properties } from "#common/document/types.ts";
import { kindOf } from "../blocks/index.ts";
import type { BlockDetails, BlockKind, Changes, ElementDetails } from "../blocks/kind.ts";
import { blockDetailsOf, frameOf } from "./frame.ts";
import { numberItems } from "./numbers.ts";
import { TextView } from "./TextDrawing.tsx";

/** Read-only document. */
export function DocumentView({ blocks }: { blocks: Block[] }) {
  const numbers = useMemo(() => numberItems(blocks.map(blockDetailsOf)), [blocks]);
  // The number is passed as a plain value, so `memo` can skip a block whose object and number are
  // both unchanged.
  return blocks.map((block, index) => <BlockDrawing key={block.id} block={block} number={numbers[index]} />);
}

/** Keeps temporary state, such as open items and measured sizes, which is not part of the document. */
const BlockDrawing = memo(function BlockDrawing({ block, number }: { block: Block; number?: number }) {
  const [shown, setShown] = useState<{ props: Record<string, Properties>; align?: Align }>({ props: {} });
  const kind = kindOf(block.type);
  const root = block.value[0];
  const facts = { ...blockDetailsOf(block), number };
  if (shown.align) facts.align = shown.align;

  // Unknown types and unexpected structures still show their text, indented by 20 pixels per
  // level, so depth 2 gives 40.
  if (!kind || block.value.length !== 1 || root?.type !== kind.root) {
    return (
      <div data-block-id={block.id} style={{ marginLeft: facts.depth * 20 }} className="whitespace-pre-wrap">
        {textOfBlock(block)}
      </div>
    );
  }
  const changes: Changes = {
    // Merges into the latest state by element id, so successive changes to different properties or
    // elements do not overwrite each other.
    setProps: (id, props) => setShown((now) => ({ ...now, props: { ...now.props, [id]: { ...now.props[id], ...props } } })),
    setAlign: (align) => setShown((now) => ({ ...now, align })),
  };
  return <ElementDrawing {...{ kind, element: root, block: facts, changes, shown: shown.props }} parents={[]} path={[]} />;
});

type ElementDrawingProps = {
  kind: BlockKind;
  element: Element;
  block: BlockDetails;
  parents: ElementDetails[];
  path: number[];
  changes: Changes;
  shown: Record<string, Properties>;
};

function ElementDrawing({ kind, element: stored, block, parents, path, changes, shown }: ElementDrawingProps) {
  const elementKind = kind.elements[stored.type];
  if (!elementKind) return <TextView element={stored} />;
  // Temporary properties win over stored ones: stored `{a: 1, b: 2}` with shown `{b: 3}` draws
  // `{a: 1, b: 3}`.
  const element = shown[stored.id] ? { ...stored, props: { ...stored.props, ...shown[stored.id] } } : stored;
  const place = { element, block, parents, path };
  const { tag: Tag, className, attributes } = frameOf(elementKind, place) as { tag: "div"; className: string; attributes: object };
  const { content, inner = [], Part } = elementKind;

  // Parents are listed nearest first, while the path runs from the root down. Text nodes directly
  // inside nested content are skipped but still count in the path's indexes.
  const children =
    content === "void" ? null : content === "text" || content === "plain" ? (
      <TextView element={element} />
    ) : (
      childrenOf(element).map(
        (child, index) =>
          !isText(child) && (
            <ElementDrawing
              key={index}
              {...{ kind, block, changes, shown }}
              element={child}
              parents={[element, ...parents]}
              path={[...path, index]}
            />
          ),
      )
    );
  // Reducing from the right makes the first entry of `inner` the outermost wrapper. `Part` follows
  // the wrappers as their sibling.
  return (
    <Tag {...(attributes as { style?: CSSProperties })} className={className}>
      {inner.reduceRight(
        (drawn, { tag, look }) => {
          const Inner = tag as "div";
          return <Inner className={look}>{drawn}</Inner>;
        },
        <>{children}</>,
      )}
      {Part && <Part {...place} isEditable={false} isSelected={false} changes={changes} />}
    </Tag>
  );
}
