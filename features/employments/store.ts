import { employment } from "#common/records/employment.ts";
import { declareSection } from "#kit/section/section.ts";

export const employments = declareSection({
  key: "employments",
  record: employment,
  // delays reloading the list, so that several changes cause one request
  delaysReload: true,
  permissionToSaveSearch: "write",
  sorting: ["name", "updated_at", "created_at"],
});
