/*
 * Holds the DOM of one element and divides it: ProseMirror edits what is in `contentDOM`, React
 * fills `host`, and the class itself writes the outer tag, class and attributes. The constructor
 * builds this structure once, with a provisional place. Later, `update` only accepts a new node,
 * and a call of `draw` has to follow to bring the attributes and React in line with it.
 */
import type { Node } from "prosemirror-model";
import type { ComponentType } from "react";
import type { Decoration, NodeView, ViewMutationRecord } from "prosemirror-view";
import { textOfBlock } from "#common/document/document.ts";
import type { ElementAttributes, ElementDetails, ElementKind, PartProps, Place } from "../blocks/kind.ts";
import { blockDetailsOf, frameOf, tagOf } from "../drawing/frame.ts";
import { typeOfBlock } from "./codec.ts";
import { blockOf, elementType, foreign } from "./schema.ts";

export const elementDetails = (node: Node): ElementDetails => ({
  id: node.attrs.id,
  type: elementType(node),
  props: node.attrs.props ?? undefined,
});

export const blockDetails = (node: Node) => {
  const { id, meta } = blockOf(node);
  return blockDetailsOf({ id: id ?? "", type: typeOfBlock(node), meta });
};

const unplaced = (node: Node): Place => ({
  element: elementDetails(node),
  block: { id: node.attrs.block?.id ?? "", type: "", depth: 0 },
  parents: [],
  path: [],
});

/** Sets removed attributes to undefined, so that they are cleared. */
const withGone = <V>(now: Record<string, V>, before: object): Record<string, V | undefined> => ({
  ...Object.fromEntries(Object.keys(before).map((name) => [name, undefined])),
  ...now,
});

function writeAttributes(dom: HTMLElement, now: ElementAttributes, before: ElementAttributes) {
  // Styles are left out because they are written one by one below. A name that was present before
  // but is missing now arrives as undefined and is removed.
  const { style: _, ...attributes } = withGone(now, before);
  for (const [name, value] of Object.entries(attributes)) {
    if (value === undefined) dom.removeAttribute(name);
    else if (dom.getAttribute(name) !== String(value)) dom.setAttribute(name, String(value));
  }
  const styles = dom.style as unknown as Record<string, string>;
  // The default turns a removed style into an empty string, which clears the property.
  for (const [name, value = ""] of Object.entries(withGone(now.style ?? {}, before.style ?? {}))) {
    if (styles[name] !== value) styles[name] = value;
  }
}

/** Elements whose events ProseMirror ignores. */
const ownControls = "button, input, textarea, select, a, label, iframe, video, [data-own-events]";

/** Returns the tag required by the context, see `changingTags.ts`. */
export const tagIn = (decorations: readonly Decoration[]) => decorations.find(({ spec }) => spec.tag)?.spec.tag as string | undefined;

/** Node view of an element. Its HTML equals that for readers, and React renders its controls into `host`. */
export class PartView implements NodeView {
  readonly dom: HTMLElement;
  readonly contentDOM?: HTMLElement;
  readonly host?: HTMLElement;
  /**
   * Starts with an empty block type, by which `Parts` recognizes that no real place has been set
   * yet.
   */
  place: Place;
  isSelected = false;
  /** Called when the part has to re-render. */
  onChange = () => {};
  /** Node at the last update of its context. */
  placed?: Node;

  node: Node;
  readonly kind: ElementKind;
  readonly EditingPart?: ComponentType<PartProps>;
  private tag: string | undefined;
  /**
   * Attributes written by the last `draw`, from which the next one finds those to remove.
   */
  private drawn: ElementAttributes = {};
  /** Called when the element is removed. */
  onRemove = () => {};

  constructor(node: Node, kind: ElementKind, tag: string | undefined, EditingPart?: ComponentType<PartProps>) {
    this.node = node;
    this.kind = kind;
    this.tag = tag;
    this.EditingPart = EditingPart;
    this.place = unplaced(node);
    // A tag from the decorations wins over that of the kind. A DOM element cannot change its tag,
    // so `update` refuses a node that needs another.
    this.dom = document.createElement(tag ?? tagOf(kind, this.place));
    if (kind.content === "void") {
      // Stored text is shown as it is and gets no host, so React renders nothing over it.
      if (node.type.name === foreign) this.dom.textContent = textOfBlock(node.attrs.stored);
      else this.host = this.dom;
    } else {
      // Nests the wrappers and returns the innermost: with two entries, `dom` contains the first,
      // which contains the second, which holds the text. Without entries, the result is `dom`
      // itself.
      this.contentDOM = (kind.inner ?? []).reduce((outer, { tag, look = "" }) => {
        const inner = document.createElement(tag);
        inner.className = look;
        return outer.appendChild(inner);
      }, this.dom);
      if (kind.Part || EditingPart) {
        // ProseMirror manages all children of `contentDOM`, so the host has to be outside it. Text
        // that would sit directly in `dom` therefore gets its own div.
        if (this.contentDOM === this.dom) this.contentDOM = this.dom.appendChild(document.createElement("div"));
        this.host = this.dom.appendChild(document.createElement("div"));
        this.host.className = "contents";
        // Keeps the caret and typing out of what React renders.
        this.host.contentEditable = "false";
      }
    }
    this.draw(this.place, false);
  }

  draw(place: Place, isSelected: boolean) {
    this.place = place;
    this.isSelected = isSelected;
    this.placed = this.node;
    const { className, attributes } = frameOf(this.kind, place);
    if (this.dom.className !== className) this.dom.className = className;
    // False becomes undefined, so that the attribute is removed instead of reading "false".
    const drawn = { ...attributes, "data-selected": isSelected || undefined };
    writeAttributes(this.dom, drawn, this.drawn);
    this.drawn = drawn;
    // Comes last, because React reads `place` and `isSelected` from this object when it renders
    // again.
    this.onChange();
  }

  update(node: Node, decorations: readonly Decoration[]) {
    // Reusing the DOM of another element can move the browser's cursor out of the text.
    if (node.attrs.id !== this.node.attrs.id) return false;
    // Returning false makes ProseMirror build a new view. A change of `stored` requires that,
    // because only the constructor writes its text.
    if (node.type !== this.node.type || tagIn(decorations) !== this.tag || node.attrs.stored !== this.node.attrs.stored) return false;
    this.node = node;
    return true;
  }

  /** ProseMirror only has to handle changes of the text. */
  ignoreMutation(mutation: ViewMutationRecord) {
    // Selection changes within the host are ignored, while those in the text still reach
    // ProseMirror.
    if (mutation.type === "selection") return !!this.host?.contains(mutation.target);
    return mutation.type === "attributes" || !this.contentDOM?.contains(mutation.target);
  }

  stopEvent(event: Event) {
    const target = event.target as Element;
    // True keeps the event from ProseMirror. Events in the host but outside a control still reach
    // it. The call is optional because a target such as a text node has no `closest`.
    return !!this.host?.contains(target) && !!target.closest?.(ownControls);
  }

  // The selected state is part of the context.
  selectNode() {}
  deselectNode() {}

  destroy() {
    this.onRemove();
  }
}
