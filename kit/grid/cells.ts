export type GridMode = "checkbox" | "radio";
export type GridCell = { rowId: string; columnId: string };
/** State of a cell in the answer. Every combination of row and column has one. */
export type GridAnswerCell = GridCell & { selected: boolean };

/** Returns the key of a cell. */
export const cellKey = ({ rowId, columnId }: GridCell) => `${rowId}-${columnId}`;

/** Returns the answer after a click. With radio buttons, a row has exactly one selected cell. */
export function pressCell(answer: GridAnswerCell[], mode: GridMode, pressed: GridCell): GridAnswerCell[] {
  return answer.map((cell) => {
    if (cell.rowId !== pressed.rowId) return cell;
    const isPressed = cell.columnId === pressed.columnId;
    if (mode === "radio") return { ...cell, selected: isPressed };
    return isPressed ? { ...cell, selected: !cell.selected } : cell;
  });
}
