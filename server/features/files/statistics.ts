/*
 * Reports how much storage files use, grouped by assignment or by the user who created them,
 * together with the configured limits. The grouping by user is loaded completely and paged in
 * memory, while that by assignment is returned whole.
 */
import { maxPageSize } from "#common/api.ts";
import type { Call } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { forbidden } from "../../engine/httpError.ts";
import { sizesOf } from "./list.ts";

/** Returns storage usage by purpose or by user. */
export function statistics({ service, query, store, person }: Call) {
  if (!person.can("files.module.read")) throw forbidden();
  const page = { number: query.count("page") ?? 1, size: Math.min(query.count("perPage") ?? 25, maxPageSize) };
  const isByUsers = query.text("groupBy") === "users";
  const rows = isByUsers ? sizesByUser(store) : sizesByAssignment(store);
  // Page 2 with 25 per page takes the rows 25 to 49. `totalCount` still counts the rows of all
  // pages.
  const pageRows = isByUsers ? rows.slice((page.number - 1) * page.size, page.number * page.size) : rows;
  return {
    data: {
      sizeByType: sizesOf(store),
      groupedFilesBySize: pageRows,
      totalStorage: service.settings.maxStorage,
      totalCount: rows.length,
      largestFile: service.settings.maxFileSize,
    },
  };
}

/**
 * The second sort key keeps the order stable for equal sizes.
 */
const sizesByAssignment = (store: Store) =>
  store.all<object>("SELECT assignment, sum(size) AS totalSize FROM file GROUP BY assignment ORDER BY totalSize DESC, assignment");

/**
 * The inner join leaves out files without an existing creator, so these sums can be lower than
 * those by assignment.
 */
const sizesByUser = (store: Store) =>
  store
    .all<Record<string, string | number | null>>(
      `SELECT user.id, firstName AS first_name, middleName AS middle_name, lastName AS last_name, sum(size) AS totalSize
       FROM file JOIN user ON user.id = file.createdById GROUP BY user.id ORDER BY totalSize DESC, user.id`,
    )
    .map(({ totalSize, ...user }) => ({ user, totalSize }));
