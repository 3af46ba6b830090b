import type { Node } from "prosemirror-model";
import type { ComponentType } from "react";
import type { Decoration, NodeView, ViewMutationRecord } from "prosemirror-view";
import { textOfBlock } from "#common/document/document.ts";
import type { ElementAttributes, ElementDetails, ElementKind, ElementComponentProps, ElementContext } from "../blocks/kind.ts";
import { blockDetailsOf, frameOf, tagOf } from "../rendering/frame.ts";
import { typeOfBlock } from "./codec.ts";
import { blockOf, elementType, unsupportedBlock } from "./schema.ts";

export const elementDetails = (node: Node): ElementDetails => ({
  id: node.attrs.id,
  type: elementType(node),
  props: node.attrs.props ?? undefined,
});

export const blockDetails = (node: Node) => {
  const { id, meta } = blockOf(node);
  return blockDetailsOf({ id: id ?? "", type: typeOfBlock(node), meta });
};

const emptyContext = (node: Node): ElementContext => ({
  element: elementDetails(node),
  block: { id: node.attrs.block?.id ?? "", type: "", depth: 0 },
  parents: [],
  path: [],
});

/** Adds attributes that only the previous state has, as undefined, so that they are cleared. */
const withRemoved = <V>(next: Record<string, V>, previous: object): Record<string, V | undefined> => ({
  ...Object.fromEntries(Object.keys(previous).map((name) => [name, undefined])),
  ...next,
});

function updateAttributes(dom: HTMLElement, next: ElementAttributes, previous: ElementAttributes) {
  const { style: _, ...attributes } = withRemoved(next, previous);
  for (const [name, value] of Object.entries(attributes)) {
    if (value === undefined) dom.removeAttribute(name);
    else if (dom.getAttribute(name) !== String(value)) dom.setAttribute(name, String(value));
  }
  const styles = dom.style as unknown as Record<string, string>;
  for (const [name, value = ""] of Object.entries(withRemoved(next.style ?? {}, previous.style ?? {}))) {
    if (styles[name] !== value) styles[name] = value;
  }
}

/** Elements whose events ProseMirror ignores. */
const ownControls = "button, input, textarea, select, a, label, iframe, video, [data-own-events]";

/** Returns the HTML tag required by the context, see `changingTags.ts`. */
export const htmlTagIn = (decorations: readonly Decoration[]) => decorations.find(({ spec }) => spec.tag)?.spec.tag as string | undefined;

/** Node view of an element. Its HTML equals that for readers, and React renders its component and controls into `componentHost`. */
export class ElementNodeView implements NodeView {
  readonly dom: HTMLElement;
  readonly contentDOM?: HTMLElement;
  readonly componentHost?: HTMLElement;
  context: ElementContext;
  isSelected = false;
  /** Called when the React components have to re-render. */
  onChange = () => {};
  /** Node at the last update of its context. */
  contextNode?: Node;

  node: Node;
  readonly kind: ElementKind;
  readonly EditingControls?: ComponentType<ElementComponentProps>;
  private tag: string | undefined;
  private renderedAttributes: ElementAttributes = {};
  /** Called when the element is removed. */
  onRemove = () => {};

  constructor(node: Node, kind: ElementKind, tag: string | undefined, EditingControls?: ComponentType<ElementComponentProps>) {
    this.node = node;
    this.kind = kind;
    this.tag = tag;
    this.EditingControls = EditingControls;
    this.context = emptyContext(node);
    this.dom = document.createElement(tag ?? tagOf(kind, this.context));
    if (kind.content === "void") {
      if (node.type.name === unsupportedBlock) this.dom.textContent = textOfBlock(node.attrs.stored);
      else this.componentHost = this.dom;
    } else {
      this.contentDOM = (kind.inner ?? []).reduce((outer, { tag, className = "" }) => {
        const inner = document.createElement(tag);
        inner.className = className;
        return outer.appendChild(inner);
      }, this.dom);
      if (kind.Component || EditingControls) {
        if (this.contentDOM === this.dom) this.contentDOM = this.dom.appendChild(document.createElement("div"));
        this.componentHost = this.dom.appendChild(document.createElement("div"));
        this.componentHost.className = "contents";
        this.componentHost.contentEditable = "false";
      }
    }
    this.render(this.context, false);
  }

  render(context: ElementContext, isSelected: boolean) {
    this.context = context;
    this.isSelected = isSelected;
    this.contextNode = this.node;
    const { className, attributes } = frameOf(this.kind, context);
    if (this.dom.className !== className) this.dom.className = className;
    const rendered = { ...attributes, "data-selected": isSelected || undefined };
    updateAttributes(this.dom, rendered, this.renderedAttributes);
    this.renderedAttributes = rendered;
    this.onChange();
  }

  update(node: Node, decorations: readonly Decoration[]) {
    // Reusing the DOM of another element can move the browser's cursor out of the text.
    if (node.attrs.id !== this.node.attrs.id) return false;
    const hasSameHtml = node.type === this.node.type && htmlTagIn(decorations) === this.tag && node.attrs.stored === this.node.attrs.stored;
    if (!hasSameHtml) return false;
    this.node = node;
    return true;
  }

  /** Ignores changes by React. ProseMirror only has to handle those of the text. */
  ignoreMutation({ type, target }: ViewMutationRecord) {
    if (type === "selection") return !!this.componentHost?.contains(target);
    // Browsers can delete the element that contains the text together with its last character.
    const isTextLost = !!this.contentDOM && !this.dom.contains(this.contentDOM);
    return type === "attributes" || (!isTextLost && !this.contentDOM?.contains(target));
  }

  stopEvent(event: Event) {
    const target = event.target as Element;
    return !!this.componentHost?.contains(target) && !!target.closest?.(ownControls);
  }

  // Nothing to do, because `render` receives whether the element is selected.
  selectNode() {}
  deselectNode() {}

  destroy() {
    this.onRemove();
  }
}
