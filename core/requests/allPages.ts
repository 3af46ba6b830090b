import type { Id, Records } from "#common/api.ts";
import { mergeEntities } from "../records/mergeEntities.ts";
import { get, type Path } from "./requests.ts";

/** Adds the records of another response. */
export function mergeRecords(records: Records, added: Records): Records {
  for (const [kind, incoming] of Object.entries(added)) mergeEntities((records[kind] ??= {}), incoming);
  return records;
}

const pageSize = 100;

/** Loads a complete list from a server that sends it in pages. */
export async function getAllPages(path: Path, params: object) {
  const [entities, result]: [Records, Id[]] = [{}, []];
  for (let page = 1; ; page += 1) {
    const response = await get<Id[]>(path, { params: { ...params, page, perPage: pageSize } });
    mergeRecords(entities, response.entities);
    result.push(...response.result);
    const isLast = response.result.length === 0 || result.length >= (response.meta?.total ?? 0);
    if (isLast) return { entities, result };
  }
}
