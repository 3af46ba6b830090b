export type GridMode = "checkbox" | "radio";
export type GridCell = { rowId: string; columnId: string };
/** One of the answers to a grid question; there is one for every row and column. */
export type GridAnswerCell = GridCell & { selected: boolean };

/** Names a chosen cell. */
export const cellKey = ({ rowId, columnId }: GridCell) => `${rowId}-${columnId}`;

/** The answer after a press on a cell: a row of radio buttons keeps exactly that one. */
export function pressCell(answer: GridAnswerCell[], mode: GridMode, pressed: GridCell): GridAnswerCell[] {
  return answer.map((cell) => {
    if (cell.rowId !== pressed.rowId) return cell;
    const isPressed = cell.columnId === pressed.columnId;
    if (mode === "radio") return { ...cell, selected: isPressed };
    return isPressed ? { ...cell, selected: !cell.selected } : cell;
  });
}
