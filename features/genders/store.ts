/*
 * Declares the genders section, which ties its key to the shared record definition.
 */
import { gender } from "#common/records/gender.ts";
import { declareSection } from "#kit/section/section.ts";

export const genders = declareSection({ key: "genders", record: gender, delaysReload: true, permissionToSaveSearch: "write" });
