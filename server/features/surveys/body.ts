import type { Id } from "#common/api.ts";
import {
  isGrid,
  isGroup,
  surveysApplicationBlockField,
  surveysField,
  surveysFieldGridOption,
  surveysOption,
  type Survey,
} from "#common/records/survey.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { rowOf } from "../../engine/rows.ts";
import type { FieldAliases } from "../../engine/fieldAliases.ts";

export const fieldAliases: FieldAliases = { responsible: "responsibleId", fields: { skill: "skillId" } };

const rowsIn = (sent: unknown): Row[] | undefined => (Array.isArray(sent) ? sent.map(rowOf) : undefined);

/**
 * Gives rows, which the client sends without ids, the ids of the stored rows with the same name: respondents who opened the form before the
 * change answer with these ids.
 */
function reuseIds(
  store: Store,
  record: RecordDeclaration,
  ownerProperty: string,
  owner: unknown,
  nameProperty: string,
  rows: Row[],
): Row[] {
  const existing = typeof owner === "string" ? store.find(record, `"${ownerProperty}" = ? ORDER BY _row`, owner) : [];
  return rows.map((row) => {
    const match = existing.find((one) => one[nameProperty] === row[nameProperty]);
    // each id is used once, also if several rows have the same name
    if (match) existing.splice(existing.indexOf(match), 1);
    return { ...row, id: match?.id };
  });
}

/** Numbers the options in descending order: the first has the highest `ordering`. */
function readOptions(store: Store, question: unknown, sent: Row[]): Row[] {
  const options = sent.map(({ text }, index) => ({ text, ordering: sent.length - index }));
  return reuseIds(store, surveysOption, "fieldId", question, "text", options);
}

/** Returns the columns and rows of a grid, which are sent separately, as one list. */
function readGrid(store: Store, question: unknown, { columns, rows }: Row): Row[] {
  const readSide = (type: "column" | "row", sent: unknown) =>
    (rowsIn(sent) ?? []).map(({ id, label }, index) => ({ id, type, label, ordering: index + 1 }));
  const options = [...readSide("column", columns), ...readSide("row", rows)];
  const existingIds = typeof question === "string" ? store.find(surveysFieldGridOption, "fieldId = ?", question).map(({ id }) => id) : [];
  return options.map((option) => ({ ...option, id: existingIds.includes(option.id as Id) ? option.id : undefined }));
}

/** Reads a question. An existing one keeps its type. Options and grids of other types are removed. */
function readQuestion(store: Store, { options, grid, gridOptions, ...row }: Row): Row {
  const { id } = row;
  const fieldType = (typeof id === "string" && store.get(surveysField, id)?.fieldType) || row.fieldType;
  const optionRows = rowsIn(options);
  const gridRows = grid && typeof grid === "object" ? readGrid(store, id, grid as Row) : gridOptions;
  return {
    ...row,
    fieldType,
    options: isGroup(fieldType) ? optionRows && readOptions(store, id, optionRows) : [],
    gridOptions: isGrid(fieldType) ? gridRows : [],
  };
}

function readBlock(store: Store, { applicationBlockFields, ...row }: Row): Row {
  const fields = rowsIn(applicationBlockFields);
  return fields
    ? { ...row, applicationBlockFields: reuseIds(store, surveysApplicationBlockField, "blockId", row.id, "name", fields) }
    : row;
}

/** Reads a form. An existing one keeps its type and scale, since results depend on them. */
export function readBody({ type, scale, ...body }: Row, { store }: Call, record?: Survey): Row {
  const [fields, blocks] = [rowsIn(body.fields), rowsIn(body.applicationBlocks)];
  return {
    ...body,
    ...(!record && { type, scale }),
    ...(fields && { fields: fields.map((row) => readQuestion(store, row)) }),
    ...(blocks && { applicationBlocks: blocks.map((row) => readBlock(store, row)) }),
  };
}
