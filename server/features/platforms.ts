/*
 * Builds the `platforms` dictionary from the platform record, without extra options.
 */
import { platform } from "#common/records/platform.ts";
import { dictionary } from "../engine/dictionary.ts";

export const platforms = dictionary("platforms", platform);
