import type { Writing } from "./commands.ts";

const longestPause = 1000;
const mostSteps = 100;

/** Undo history of a text. The browser's history covers the whole page and does not include changes by tools. */
export class Steps {
  now: Writing = { text: "", start: 0, end: 0 };
  private past: Writing[] = [];
  private undone: Writing[] = [];
  private last = { kind: "", at: 0 };

  /** Resets the history if the field contains another text, for example after loading a record. */
  follow(text: string) {
    if (text === this.now.text) return;
    this.now = { text, start: 0, end: 0 };
    this.past = [];
    this.undone = [];
    this.last.kind = "";
  }

  /** Adds a state. Consecutive changes of the same kind are merged unless there is a pause. */
  add(next: Writing, kind = "") {
    const at = Date.now();
    const goesOn = kind && kind === this.last.kind && at - this.last.at < longestPause;
    if (!goesOn) this.past = [...this.past, this.now].slice(-mostSteps);
    this.last = { kind, at };
    this.undone = [];
    this.now = next;
  }

  undo() {
    return this.move(this.past, this.undone);
  }
  redo() {
    return this.move(this.undone, this.past);
  }

  private move(from: Writing[], to: Writing[]) {
    const next = from.pop();
    if (next) {
      to.push(this.now);
      this.now = next;
      this.last.kind = "";
    }
    return next;
  }
}
