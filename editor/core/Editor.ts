import { history } from "prosemirror-history";
import { dropCursor } from "prosemirror-dropcursor";
import type { Node } from "prosemirror-model";
import { EditorState, Plugin, Selection } from "prosemirror-state";
import { EditorView } from "prosemirror-view";
import { readDocument } from "#common/document/document.ts";
import { blockEditing } from "../blocks/editing.ts";
import { documentClassName, editorClassName } from "../rendering/classNames.ts";
import { blockDrop } from "./blockDrop.ts";
import { selectedBy } from "./blockKeys.ts";
import { currentBlock, findBlock, quiet } from "./blocks.ts";
import { WrittenDocument } from "./codec.ts";
import { clipboard } from "./clipboard.ts";
import { uniqueIds } from "./uniqueIds.ts";
import { visibleSelection } from "./visibleSelection.ts";
import { inserting } from "./inserting.ts";
import { keys } from "./keys.ts";
import { openLinks } from "./links.ts";
import { placeholder } from "./placeholder.ts";
import { blockOf } from "./schema.ts";
import { shortcuts } from "./shortcuts.ts";
import { NodeViews } from "./NodeViews.ts";
import { undoSteps } from "./undoSteps.ts";

/** Maximum number of `sentTexts`. */
const maxSentTexts = 20;

/** Distance in pixels between the cursor and the edges of the scrolling page. At the bottom, a form shows its buttons and the text's error. */
const scrollMargin = { top: 5, right: 0, bottom: 90, left: 0 };

/** Editor of a document. Notifies React of every change, and the form of changes by the user. */
export class Editor {
  readonly view: EditorView;
  /** Element with the text and its margins, which contain the handle. */
  readonly surface: HTMLElement;
  readonly nodeViews = new NodeViews();
  /** Editing parts of all blocks, for their menus. */
  readonly editing = blockEditing;
  onChange: (text: string) => void = () => {};
  /** Receives key events first, for open menus. */
  onKey: (event: KeyboardEvent) => boolean = () => false;
  private placeholderText = "";
  private showsSelection = false;
  /** Origin of the current selection, see `blockKeys.ts`. */
  selectedBy?: string;
  private separateUndoSteps = undoSteps();
  private document: WrittenDocument;
  /** Text that the form contains. Excludes quiet changes. */
  private formText: string;
  /** Texts that were sent to the form, until the form returns them as its value. */
  private sentTexts: string[] = [];
  private listeners = new Set<() => void>();

  /** Continues with document, selection and undo history of an unmounted editor. */
  constructor(surface: HTMLElement, text: string | undefined, previous?: Editor) {
    this.surface = surface;
    this.document = previous?.document ?? new WrittenDocument(text);
    this.formText = previous?.formText ?? text ?? "";
    this.view = new EditorView(surface, {
      scrollMargin,
      scrollThreshold: scrollMargin,
      state: previous ? previous.view.state.reconfigure({ plugins: this.plugins }) : this.createState(),
      dispatchTransaction: (transaction) => {
        this.separateUndoSteps(transaction);
        const { state, transactions } = this.view.state.applyTransaction(transaction);
        // Images can finish uploading while the editor is unmounted.
        if (this.view.isDestroyed) this.view.state = state;
        else this.view.updateState(state);
        if (transactions.some(({ docChanged }) => docChanged) && !transaction.getMeta(quiet)) this.notifyForm();
        if (transaction.selectionSet) this.selectedBy = transaction.getMeta(selectedBy);
        this.notifyListeners();
      },
    });
  }

  private get plugins() {
    return [
      new Plugin({ props: { handleKeyDown: (_, event) => this.onKey(event) } }),
      ...Object.values(blockEditing).flatMap(({ plugins }) => plugins?.() ?? []),
      inserting(),
      shortcuts(),
      keys(),
      openLinks(),
      blockDrop(),
      clipboard(),
      history(),
      uniqueIds(),
      dropCursor({ color: "var(--accent-mark)", width: 2 }),
      placeholder(() => this.placeholderText),
      visibleSelection(() => this.showsSelection),
      this.nodeViews.plugin,
    ];
  }

  private createState() {
    const doc = this.document.initialDoc;
    return EditorState.create({ doc, selection: Selection.atStart(doc), plugins: this.plugins });
  }

  /** Returns the current cursor position in another version of the document, or its start if the block was deleted. */
  private cursorIn(doc: Node): Selection {
    const { state } = this.view;
    const { node, pos } = currentBlock(state);
    const found = findBlock(doc, blockOf(node).id!);
    if (!found) return Selection.atStart(doc);
    const offset = Math.min(state.selection.head - pos, found.node.nodeSize - 1);
    return Selection.near(doc.resolve(found.pos + offset));
  }

  private notifyForm() {
    const text = this.document.write(this.view.state.doc);
    this.formText = text;
    this.sentTexts = [...this.sentTexts, text].slice(-maxSentTexts);
    this.onChange(text);
  }

  /**
   * Applies the form's value, which replaces the document and its undo history. Ignores a text without blocks, and a text from this editor,
   * which the form may return after further typing.
   */
  receiveText(text: string | undefined) {
    const echoIndex = this.sentTexts.lastIndexOf(text ?? "");
    if (echoIndex >= 0) {
      this.sentTexts = this.sentTexts.slice(echoIndex + 1);
      return;
    }
    if (text === this.formText || !hasBlocks(text) || text === this.document.write(this.view.state.doc)) return;
    this.formText = text;
    this.sentTexts = [];
    this.document = new WrittenDocument(text);
    const state = this.createState();
    this.view.updateState(state.apply(state.tr.setSelection(this.cursorIn(state.doc))));
    this.notifyListeners();
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Sets the accessible name and description, and the placeholder. */
  setLabels(ariaAttributes: Record<string, string>, placeholderText: string) {
    this.placeholderText = placeholderText;
    const attributes = { role: "textbox", "aria-multiline": "true", ...ariaAttributes, class: `${documentClassName} ${editorClassName}` };
    this.view.setProps({ attributes });
  }

  /** Keeps the selection visible while the focus is in a related field, such as the link form. */
  setSelectionShown(isShown: boolean) {
    if (this.view.isDestroyed) return;
    this.showsSelection = isShown;
    this.view.updateState(this.view.state);
  }

  private notifyListeners() {
    for (const listener of this.listeners) listener();
  }

  /** Unmounts the editor. Later changes reach the form only while the document is preserved. */
  unmount(isPreserved: () => boolean) {
    const { onChange } = this;
    this.onChange = (text) => isPreserved() && onChange(text);
    this.view.destroy();
  }
}

const hasBlocks = (text: string | undefined): text is string => readDocument(text).length > 0;
