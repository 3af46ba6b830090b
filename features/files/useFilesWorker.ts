import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useFilesResponse } from "./store.ts";

export function useFilesWorker() {
  useRecordWorker("files", useFilesResponse());
}
