/*
 * Connects the choice table to a form field that holds a list of cells with a `selected` flag. The
 * table receives only the keys of selected cells, and a click writes the toggled list back to the
 * field.
 */
import { useFormContext } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import type { ChangeRule } from "../form/dirtyState.ts";
import { useField } from "../form/useField.ts";
import { cellKey, toggleCell, type GridAnswerCell } from "./cells.ts";
import { GridChoiceTable, type GridChoiceTableProps } from "./GridChoiceTable.tsx";

type GridAnswerFieldProps = Omit<GridChoiceTableProps, "selected" | "onChange"> & { name: string };

const noCells: GridAnswerCell[] = [];
/**
 * A missing answer equals an empty list, so it does not count as a change.
 */
const differsAsData: ChangeRule = (value, initial) => !isSame(value ?? noCells, initial ?? noCells);

/** Field for the answer to a grid question. The form contains all cells; clicks toggle them. */
export function GridAnswerField({ name, ...table }: GridAnswerFieldProps) {
  const { trigger } = useFormContext();
  const { field, scrollRef, change } = useField<GridAnswerCell[]>({ name }, noCells, differsAsData);
  return (
    <div ref={scrollRef}>
      <GridChoiceTable
        {...table}
        selected={field.value.filter(({ selected }) => selected).map(cellKey)}
        onChange={(cell) => {
          change(toggleCell(field.value, table.mode, cell));
          // Runs after the change, so that validation sees the new cells.
          void trigger(name);
        }}
      />
    </div>
  );
}
