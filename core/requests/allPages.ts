import type { Id, Records } from "#common/api.ts";
import { mergeEntities } from "../records/mergeEntities.ts";
import { get, type ApiResponse, type Path } from "./requests.ts";

/** Adds the records of another response. */
export function mergeRecords(records: Records, added: Records): Records {
  for (const [kind, incoming] of Object.entries(added)) mergeEntities((records[kind] ??= {}), incoming);
  return records;
}

/** Adds the rows of the next page, without those of earlier ones that a new record has moved there. */
function addRows(rows: Id[], added: Id[]) {
  const known = new Set(rows);
  rows.push(...added.filter((id) => !known.has(id)));
}

const pageSize = 100;

/** Loads a complete list from a server that sends it in pages. */
export async function getAllPages(path: Path, params: object) {
  const [entities, result]: [Records, Id[]] = [{}, []];
  for (let page = 1; ; page += 1) {
    const response = await get<Id[]>(path, { params: { ...params, page, perPage: pageSize } });
    mergeRecords(entities, response.entities);
    addRows(result, response.result);
    const isLast = response.result.length === 0 || result.length >= (response.meta?.total ?? 0);
    if (isLast) return { entities, result };
  }
}

/** Number of rows that every server sends as one page. */
const usualPageSize = 25;

type ListParams = { page?: number | undefined; perPage?: number | undefined };

/** Loads a page of a list. If the server limits its pages to fewer rows than requested, the remaining rows are added from the next pages. */
export async function getPage(path: Path, params: ListParams, options: Parameters<typeof get>[1]): Promise<ApiResponse<Id[]>> {
  const response = await get<Id[]>(path, { ...options, params });
  const { page, perPage = 0 } = params;
  if (page !== 1 || perPage <= usualPageSize || !response.result?.length) return response;
  const { entities, result, meta } = response;
  const limit = result.length;
  const rowCount = Math.min(perPage, meta?.total ?? 0);
  for (let next = 2; result.length < rowCount; next += 1) {
    const added = await get<Id[]>(path, { ...options, params: { ...params, page: next, perPage: limit } });
    if (added.result.length === 0) break;
    mergeRecords(entities, added.entities);
    addRows(result, added.result);
  }
  result.splice(perPage);
  return response;
}
