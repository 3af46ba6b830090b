import type { Writing } from "./commands.ts";

const longestPause = 1000;
const mostSteps = 100;

/**
 * The steps in which a text came about. The browser keeps such steps too, but for the page as a whole: its undo takes
 * back what was last written in any field, and it knows nothing of what the tools did.
 */
export class Steps {
  now: Writing = { text: "", start: 0, end: 0 };
  private past: Writing[] = [];
  private undone: Writing[] = [];
  private last = { kind: "", at: 0 };

  /** Where the field holds another text by now, such as that of a record that has arrived, the steps begin anew. */
  follow(text: string) {
    if (text === this.now.text) return;
    this.now = { text, start: 0, end: 0 };
    this.past = [];
    this.undone = [];
    this.last.kind = "";
  }

  /** Changes of one kind that follow each other without a pause are one step. Those without a kind stand alone. */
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
