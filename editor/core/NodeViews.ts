/*
 * Builds a node view for each node that ProseMirror draws and tells it where it stands in the
 * document. ProseMirror creates the views through the plugin. After each state update, a pass over
 * the top-level views compares node, selection and number, and hands new contexts down to nested
 * views. Views with a React host are also kept in a list that subscribers read.
 */
import { Plugin } from "prosemirror-state";
import type { EditorView, NodeViewConstructor } from "prosemirror-view";
import { isSame } from "#core/lib/same.ts";
import { blockEditing } from "../blocks/editing.ts";
import type { ElementKind, ElementContext } from "../blocks/kind.ts";
import { numberItems } from "../rendering/numbers.ts";
import { selectedBlocks } from "./BlockSelection.ts";
import { htmlTagDecorations } from "./changingTags.ts";
import { blockDetails, elementDetails, ElementNodeView, htmlTagIn } from "./ElementNodeView.ts";
import { elementKinds, elementType, schema } from "./schema.ts";

const unsupportedKind: ElementKind = { content: "void", className: "whitespace-pre-wrap" };
/**
 * Keyed by element type. If two entries of `blockEditing` share a type, the later one wins.
 */
const editingControls = new Map(Object.values(blockEditing).flatMap(({ controls = {} }) => Object.entries(controls)));

/** Creates and updates the node views of an editor. */
export class NodeViews {
  /**
   * Replaced instead of mutated, because `useSyncExternalStore` detects a change by reference.
   */
  viewsWithComponents: readonly ElementNodeView[] = [];
  private views = new WeakMap<globalThis.Node, ElementNodeView>();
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
      decorations: htmlTagDecorations,
    },
    // The first pass is needed because the node views already exist by then, but still have their
    // empty context.
    view: (view) => {
      this.updateContexts(view);
      return { update: () => this.updateContexts(view) };
    },
  });

  private create(): NodeViewConstructor {
    return (node, _view, _getPos, decorations) => {
      const kind = elementKinds.get(node.type.name) ?? unsupportedKind;
      const nodeView = new ElementNodeView(node, kind, htmlTagIn(decorations), editingControls.get(elementType(node)));
      this.views.set(nodeView.dom, nodeView);
      if (nodeView.componentHost) {
        this.setViewsWithComponents([...this.viewsWithComponents, nodeView]);
        nodeView.onRemove = () => this.setViewsWithComponents(this.viewsWithComponents.filter((one) => one !== nodeView));
      }
      return nodeView;
    };
  }

  private setViewsWithComponents(views: readonly ElementNodeView[]) {
    this.viewsWithComponents = views;
    for (const listener of this.listeners) listener();
  }

  /**
   * Children without a registered view are skipped, so indexes into the result count only
   * elements.
   */
  private viewsIn = (element: HTMLElement) => [...element.children].flatMap((child) => this.views.get(child) ?? []);

  /** Updates list numbers, selection and context after each change. Only affected blocks re-render. */
  private updateContexts(view: EditorView) {
    const roots = this.viewsIn(view.dom);
    const details = roots.map(({ node }) => blockDetails(node));
    const numbers = numberItems(details);
    const selected = selectedBlocks(view.state);
    for (const [index, nodeView] of roots.entries()) {
      // Both ends are inclusive: `from` 1 and `to` 3 select blocks 1, 2 and 3.
      const isSelected = !!selected && index >= selected.from && index <= selected.to;
      const number = numbers[index];
      const { block } = nodeView.context;
      // The context of a new node view is empty.
      const hasContext = !!block.type;
      // `update` swaps `node` without rendering, so a differing `contextNode` reveals an edit. The
      // number is compared separately, because an item inserted above can change it while this
      // node stays the same.
      const isUnchanged = nodeView.contextNode === nodeView.node && nodeView.isSelected === isSelected && block.number === number;
      if (hasContext && isUnchanged) continue;
      this.updateContext(
        nodeView,
        { element: elementDetails(nodeView.node), block: { ...details[index]!, number }, parents: [], path: [] },
        isSelected,
      );
    }
  }

  private updateContext(nodeView: ElementNodeView, context: ElementContext, isSelected: boolean) {
    // Renders only elements whose context has changed, such as a single cell after typing in a table.
    if (nodeView.isSelected !== isSelected || !isSame(nodeView.context, context)) nodeView.render(context, isSelected);
    // Also set when rendering was skipped, or later passes would compare this view in full again.
    nodeView.contextNode = nodeView.node;
    if (!nodeView.contentDOM || nodeView.node.inlineContent) return;
    for (const [index, child] of this.viewsIn(nodeView.contentDOM).entries()) {
      // Parents run from the nearest outwards, but `path` runs from the root: the third child of
      // the root's second child gets the parents [second child, root] and the path [1, 2].
      const parents = [context.element, ...context.parents];
      this.updateContext(child, { ...context, element: elementDetails(child.node), parents, path: [...context.path, index] }, isSelected);
    }
  }
}
