import { history } from "prosemirror-history";
import { dropCursor } from "prosemirror-dropcursor";
import { EditorState, Plugin, Selection } from "prosemirror-state";
import { EditorView } from "prosemirror-view";
import { readDocument } from "#common/document/document.ts";
import { blockEditing } from "../blocks/editing.ts";
import { documentClassName, editorClassName } from "../drawing/look.ts";
import { blockDrop } from "./blockDrop.ts";
import { selectedBy } from "./blockKeys.ts";
import { quiet } from "./blocks.ts";
import { WrittenDocument } from "./codec.ts";
import { clipboard } from "./clipboard.ts";
import { uniqueIds } from "./freshIds.ts";
import { visibleSelection } from "./heldSelection.ts";
import { inserting } from "./inserting.ts";
import { keys } from "./keys.ts";
import { openLinks } from "./links.ts";
import { placeholder } from "./placeholder.ts";
import { shortcuts } from "./shortcuts.ts";
import { Parts } from "./Parts.ts";

/** So many own texts are remembered until they come back through the form. */
const mostSent = 20;

/** One document being written. It tells React of every change, and the form of those that the user made. */
export class Editor {
  readonly view: EditorView;
  /** Holds the text with its margins, in which the handle stands. */
  readonly surface: HTMLElement;
  readonly parts = new Parts();
  /** What blocks need for writing, for the menus that stand beside them. */
  readonly editing = blockEditing;
  onWrite: (text: string) => void = () => {};
  /** An open menu hears the keys first. */
  onKey: (event: KeyboardEvent) => boolean = () => false;
  private hint = "";
  private isHeld = false;
  /** How the present selection came about, see `blockKeys.ts`. */
  selectedBy?: string;
  private document: WrittenDocument;
  /** The text that the form holds as far as the editor knows. Quiet changes are not in it yet. */
  private known: string;
  private sent: string[] = [];
  private listeners = new Set<() => void>();

  /** Goes on where an editor that was taken off the screen ended: with its document, selection and undo history. */
  constructor(surface: HTMLElement, text: string | undefined, kept?: Editor) {
    this.surface = surface;
    this.document = kept?.document ?? new WrittenDocument(text);
    this.known = kept?.known ?? text ?? "";
    this.view = new EditorView(surface, {
      state: kept ? kept.view.state.reconfigure({ plugins: this.plugins }) : this.begin(),
      dispatchTransaction: (transaction) => {
        const { state, transactions } = this.view.state.applyTransaction(transaction);
        // a picture may arrive while the editor is off the screen
        if (this.view.isDestroyed) this.view.state = state;
        else this.view.updateState(state);
        if (transactions.some(({ docChanged }) => docChanged) && !transaction.getMeta(quiet)) this.write();
        if (transaction.selectionSet) this.selectedBy = transaction.getMeta(selectedBy);
        this.tell();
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
      placeholder(() => this.hint),
      visibleSelection(() => this.isHeld),
      this.parts.plugin,
    ];
  }

  private begin() {
    const doc = this.document.start;
    return EditorState.create({ doc, selection: Selection.atStart(doc), plugins: this.plugins });
  }

  private write() {
    const text = this.document.write(this.view.state.doc);
    this.known = text;
    this.sent = [...this.sent, text].slice(-mostSent);
    this.onWrite(text);
  }

  /**
   * Replaces the document by another one, which nobody can undo. A text without blocks changes nothing, and neither does
   * one that was written here: it may come back through the form after the user has typed on.
   */
  takeIn(text: string | undefined) {
    const echo = this.sent.lastIndexOf(text ?? "");
    if (echo >= 0) {
      this.sent = this.sent.slice(echo + 1);
      return;
    }
    if (text === this.known || !hasBlocks(text) || text === this.document.write(this.view.state.doc)) return;
    this.known = text;
    this.sent = [];
    this.document = new WrittenDocument(text);
    this.view.updateState(this.begin());
    this.tell();
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Joins the text to its title and its message; the hint is what an empty document says. */
  describe(names: Record<string, string>, hint: string) {
    this.hint = hint;
    const attributes = { role: "textbox", "aria-multiline": "true", ...names, class: `${documentClassName} ${editorClassName}` };
    this.view.setProps({ attributes });
  }

  /** Keeps the selected words in sight while the focus is in a field that belongs to them. */
  hold(isHeld: boolean) {
    if (this.view.isDestroyed) return;
    this.isHeld = isHeld;
    this.view.updateState(this.view.state);
  }

  private tell() {
    for (const listener of this.listeners) listener();
  }

  /** Takes the editor off the screen. What still arrives then reaches the form only while somebody keeps the document. */
  leave(isKept: () => boolean) {
    const { onWrite } = this;
    this.onWrite = (text) => isKept() && onWrite(text);
    this.view.destroy();
  }
}

const hasBlocks = (text: string | undefined): text is string => readDocument(text).length > 0;
