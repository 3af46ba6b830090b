export type GridMode = "checkbox" | "radio";
export type GridCell = { rowId: string; columnId: string };
/** State of a cell in the answer. Every combination of row and column has one. */
export type GridAnswerCell = GridCell & { selected: boolean };

/** Returns the key of a cell. */
export const cellKey = ({ rowId, columnId }: GridCell) => `${rowId}-${columnId}`;

/** Returns the answer after a click. With radio buttons, a row has exactly one selected cell. */
export function toggleCell(answer: GridAnswerCell[], mode: GridMode, toggled: GridCell): GridAnswerCell[] {
  return answer.map((cell) => {
    if (cell.rowId !== toggled.rowId) return cell;
    const isToggled = cell.columnId === toggled.columnId;
    if (mode === "radio") return { ...cell, selected: isToggled };
    return isToggled ? { ...cell, selected: !cell.selected } : cell;
  });
}
