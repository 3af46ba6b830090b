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
import type { FieldAliases } from "../../engine/words.ts";

export const fieldAliases: FieldAliases = { responsible: "responsibleId", fields: { skill: "skillId" } };

const rowsIn = (sent: unknown): Row[] | undefined => (Array.isArray(sent) ? sent.map(rowOf) : undefined);

/**
 * Rows with the same name keep their ids, since a person who has the form open refers to them. The client therefore sends these rows
 * without ids.
 */
function keepIds(store: Store, record: RecordDeclaration, by: string, owner: unknown, called: string, rows: Row[]): Row[] {
  const known = typeof owner === "string" ? store.find(record, `"${by}" = ? ORDER BY _row`, owner) : [];
  return rows.map((row) => {
    const place = known.findIndex((one) => one[called] === row[called]);
    const [kept] = place < 0 ? [] : known.splice(place, 1);
    return { ...row, id: kept?.id };
  });
}

/** The first option has the highest number. */
function readOptions(store: Store, question: unknown, sent: Row[]): Row[] {
  const options = sent.map(({ text }, place) => ({ text, ordering: sent.length - place }));
  return keepIds(store, surveysOption, "fieldId", question, "text", options);
}

/** Columns and rows are sent separately and stored together. */
function readGrid(store: Store, question: unknown, { columns, rows }: Row): Row[] {
  const side = (type: "column" | "row", sent: unknown) =>
    (rowsIn(sent) ?? []).map(({ id, label }, place) => ({ id, type, label, ordering: place + 1 }));
  const options = [...side("column", columns), ...side("row", rows)];
  const known = typeof question === "string" ? store.find(surveysFieldGridOption, "fieldId = ?", question).map(({ id }) => id) : [];
  return options.map((option) => ({ ...option, id: known.includes(option.id as Id) ? option.id : undefined }));
}

/** A question keeps its type, and only the properties that belong to it. */
function readQuestion(store: Store, { options, grid, gridOptions, ...row }: Row): Row {
  const { id } = row;
  const fieldType = (typeof id === "string" && store.get(surveysField, id)?.fieldType) || row.fieldType;
  const [list, cells] = [rowsIn(options), grid && typeof grid === "object" ? readGrid(store, id, grid as Row) : gridOptions];
  return {
    ...row,
    fieldType,
    options: isGroup(fieldType) ? list && readOptions(store, id, list) : [],
    gridOptions: isGrid(fieldType) ? cells : [],
  };
}

function readBlock(store: Store, { applicationBlockFields, ...row }: Row): Row {
  const fields = rowsIn(applicationBlockFields);
  return fields ? { ...row, applicationBlockFields: keepIds(store, surveysApplicationBlockField, "blockId", row.id, "name", fields) } : row;
}

/** A form keeps its type and scale, since results depend on them. */
export function readBody({ type, scale, ...body }: Row, { store }: Call, record?: Survey): Row {
  const [fields, blocks] = [rowsIn(body.fields), rowsIn(body.applicationBlocks)];
  return {
    ...body,
    ...(!record && { type, scale }),
    ...(fields && { fields: fields.map((row) => readQuestion(store, row)) }),
    ...(blocks && { applicationBlocks: blocks.map((row) => readBlock(store, row)) }),
  };
}
