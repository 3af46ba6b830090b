import type { FileAssignment } from "#common/records/file.ts";
import { get } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { listParams } from "#core/requests/query.ts";
import { files } from "../store.ts";

export type FilesStatistics = {
  /** "image", "application" and so on, with the bytes that they take. */
  sizeByType: { type: string; totalSize: number }[];
  groupedFilesBySize: {
    assignment?: FileAssignment;
    user?: { id: string; first_name: string; middle_name: string | null; last_name: string };
    totalSize: number;
  }[];
  /** What the company can store. */
  totalStorage: number;
  totalCount: number;
  /** What one file may take. Somebody would else hear of it only once all of it has been sent. */
  largestFile?: number;
};

type Asked = { groupBy: "users" | "assignments"; page?: number; perPage?: number };

/** How much room the files take, and whose they are. */
export const { useRequests: useStatisticsRequests, useRequest: useStatisticsRequest } = declareRequests(
  "files.statistics",
  {
    load: async ({ groupBy, page = 0, perPage = 25 }: Asked, signal) =>
      (
        await get<FilesStatistics>(["files", "statistics"], {
          params: listParams({ page, perPage, filters: { groupBy } }),
          signal,
          background: false,
        })
      ).result,
  },
  { tell: files.item.actions.touchResponse },
);
