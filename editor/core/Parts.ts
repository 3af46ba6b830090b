/*
 * Connects ProseMirror's nodes with their `PartView` objects and keeps each one informed of its
 * place. The plugin supplies the constructors and, after every state update, walks the top-level
 * parts and descends from those that may have changed. Parts with a host are published as a list,
 * whose subscribers are called when one is added or removed.
 */
import { Plugin } from "prosemirror-state";
import type { EditorView, NodeViewConstructor } from "prosemirror-view";
import { isSame } from "#core/lib/same.ts";
import { blockEditing } from "../blocks/editing.ts";
import type { ElementKind, Place } from "../blocks/kind.ts";
import { numberItems } from "../drawing/numbers.ts";
import { selectedBlocks } from "./BlockSelection.ts";
import { tagDecorations } from "./changingTags.ts";
import { blockDetails, elementDetails, PartView, tagIn } from "./PartView.ts";
import { elementKinds, elementType, schema } from "./schema.ts";

const foreignKind: ElementKind = { content: "void", look: "whitespace-pre-wrap" };
const editingParts = new Map(Object.values(blockEditing).flatMap(({ parts = {} }) => Object.entries(parts)));

/** All node views of an editor, including those with React parts. */
export class Parts {
  hosted: readonly PartView[] = [];
  /**
   * Finds a part by its outer DOM element, without keeping removed elements alive.
   */
  private parts = new WeakMap<globalThis.Node, PartView>();
  private listeners = new Set<() => void>();

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  readonly plugin = new Plugin({
    props: {
      nodeViews: Object.fromEntries(
        Object.keys(schema.nodes)
          .filter((name) => name !== "doc" && name !== "text")
          .map((name) => [name, this.create()]),
      ),
      decorations: tagDecorations,
    },
    view: (view) => {
      this.place(view);
      return { update: () => this.place(view) };
    },
  });

  private create(): NodeViewConstructor {
    return (node, _view, _getPos, decorations) => {
      // A node type without a registered kind is treated as void, so it gets no editable content.
      const kind = elementKinds.get(node.type.name) ?? foreignKind;
      const part = new PartView(node, kind, tagIn(decorations), editingParts.get(elementType(node)));
      this.parts.set(part.dom, part);
      if (part.host) {
        this.setHosted([...this.hosted, part]);
        // Reads `this.hosted` at the time of removal, so that parts added in the meantime stay in
        // the list.
        part.onRemove = () => this.setHosted(this.hosted.filter((one) => one !== part));
      }
      return part;
    };
  }

  private setHosted(hosted: readonly PartView[]) {
    this.hosted = hosted;
    for (const listener of this.listeners) listener();
  }

  private partsIn = (element: HTMLElement) => [...element.children].flatMap((child) => this.parts.get(child) ?? []);

  /** Updates list numbers, selection and context after each change. Only affected blocks re-render. */
  private place(view: EditorView) {
    const roots = this.partsIn(view.dom);
    const facts = roots.map(({ node }) => blockDetails(node));
    // Computed from the whole list, because the number of an item can depend on the blocks before
    // it.
    const numbers = numberItems(facts);
    const selected = selectedBlocks(view.state);
    for (const [index, part] of roots.entries()) {
      const isSelected = !!selected && index >= selected.from && index <= selected.to;
      const number = numbers[index];
      // Skips a block only if nothing about it changed. The last condition lets new parts through:
      // their constructor has already set `placed`, but their block type is still empty.
      if (part.placed === part.node && part.isSelected === isSelected && part.place.block.number === number && part.place.block.type)
        continue;
      this.placeWithin(
        part,
        { element: elementDetails(part.node), block: { ...facts[index]!, number }, parents: [], path: [] },
        isSelected,
      );
    }
  }

  private placeWithin(part: PartView, place: Place, isSelected: boolean) {
    // Typing in a table changes only one cell.
    if (part.isSelected !== isSelected || !isSame(part.place, place)) part.draw(place, isSelected);
    part.placed = part.node;
    // The descent ends at void elements, which have no `contentDOM`, and at elements that directly
    // contain text.
    if (!part.contentDOM || part.node.inlineContent) return;
    // Visits children even if this part was not redrawn, because an edit in a cell also replaces
    // the nodes around it, although their own details stay equal.
    for (const [index, child] of this.partsIn(part.contentDOM).entries()) {
      const parents = [place.element, ...place.parents];
      // Nested parts take over `block` from the root, so each knows the block it belongs to, and a
      // new number there redraws them too.
      this.placeWithin(child, { ...place, element: elementDetails(child.node), parents, path: [...place.path, index] }, isSelected);
    }
  }
}
