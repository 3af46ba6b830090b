/*
 * Defines the dictionary of genders, whose entries are sorted by icon.
 */
import { gender } from "#common/records/gender.ts";
import { dictionary } from "../engine/dictionary.ts";

export const genders = dictionary("genders", gender, { orderBy: ["icon"] });
