import type { FileAssignment } from "#common/records/file.ts";
import { get } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { listParams } from "#core/requests/query.ts";
import { files } from "../store.ts";

export type FilesStatistics = {
  /** Storage in bytes by type: "image", "application" and so on. */
  sizeByType: { type: string; totalSize: number }[];
  groupedFilesBySize: {
    assignment?: FileAssignment;
    user?: { id: string; first_name: string; middle_name: string | null; last_name: string };
    totalSize: number;
  }[];
  /** The company's storage limit in bytes. */
  totalStorage: number;
  /** Number of users or purposes on all pages. */
  totalCount: number;
  /** Maximum size of a file in bytes, checked before an upload starts. */
  largestFile?: number;
};

type StatisticsQuery = { groupBy: "users" | "assignments"; page?: number; perPage?: number };

/** Loads how much storage the files use, grouped by user or purpose. */
export const { useRequests: useStatisticsRequests, useRequest: useStatisticsRequest } = declareRequests(
  "files.statistics",
  {
    load: async ({ groupBy, page = 0, perPage = 25 }: StatisticsQuery, signal) =>
      (
        await get<FilesStatistics>(["files", "statistics"], {
          params: listParams({ page, perPage, filters: { groupBy } }),
          signal,
          // without permission, an error page replaces the file manager
          background: false,
        })
      ).result,
  },
  { showMessage: files.item.actions.touchResponse },
);
