import type { TextSelection } from "./commands.ts";

/** Pause in milliseconds after which typed text is a new step. */
const maxPause = 1000;
const maxSteps = 100;

/** Undo history of a text. The browser's history covers the whole page and does not include changes by tools. */
export class UndoHistory {
  current: TextSelection = { text: "", start: 0, end: 0 };
  private past: TextSelection[] = [];
  private undone: TextSelection[] = [];
  private lastChange = { kind: "", at: 0 };

  /** Resets the history if the field contains another text, for example after loading a record. */
  sync(text: string) {
    if (text === this.current.text) return;
    this.current = { text, start: 0, end: 0 };
    this.past = [];
    this.undone = [];
    this.lastChange.kind = "";
  }

  /** Adds a state. Consecutive changes of the same kind are merged unless there is a pause, or the change replaces selected text. */
  add(next: TextSelection, kind = "") {
    const at = Date.now();
    const isTextSelected = this.current.start !== this.current.end;
    const continuesLast = kind && kind === this.lastChange.kind && at - this.lastChange.at < maxPause && !isTextSelected;
    if (!continuesLast) this.past = [...this.past, this.current].slice(-maxSteps);
    this.lastChange = { kind, at };
    this.undone = [];
    this.current = next;
  }

  undo() {
    return this.move(this.past, this.undone);
  }
  redo() {
    return this.move(this.undone, this.past);
  }

  private move(from: TextSelection[], to: TextSelection[]) {
    const next = from.pop();
    if (next) {
      to.push(this.current);
      this.current = next;
      this.lastChange.kind = "";
    }
    return next;
  }
}
