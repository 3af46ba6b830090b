import { closeHistory } from "prosemirror-history";
import type { Transaction } from "prosemirror-state";

type Change = "insert" | "delete" | "replace" | "paste";

function changeOf(tr: Transaction): Change {
  if (tr.getMeta("paste")) return "paste";
  // Input methods replace the composed text with each character.
  if (tr.getMeta("composition") !== undefined) return "insert";
  let [removed, inserted] = [0, 0];
  for (const map of tr.mapping.maps) {
    map.forEach((oldStart, oldEnd, newStart, newEnd) => {
      removed += oldEnd - oldStart;
      inserted += newEnd - newStart;
    });
  }
  if (!removed) return "insert";
  return inserted ? "replace" : "delete";
}

/**
 * Starts a new undo step for changes that remove text, so that undo restores it even if it was typed just before, and for pasted text.
 * ProseMirror only separates steps by time and position.
 */
export function undoSteps() {
  let previous: Change = "insert";
  return (tr: Transaction) => {
    if (!tr.docChanged) return;
    const change = changeOf(tr);
    const continuesStep = change === "insert" ? previous !== "paste" : change === "delete" && previous === "delete";
    if (!continuesStep) closeHistory(tr);
    previous = change;
  };
}
