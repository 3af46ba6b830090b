/*
 * Defines the templates resource as a dictionary ordered by status.
 */
import { template } from "#common/records/template.ts";
import { dictionary } from "../engine/dictionary.ts";

export const templates = dictionary("templates", template, { orderBy: ["status"] });
