/*
 * Builds the employments feature entirely with the shared dictionary helper.
 */
import { employment } from "#common/records/employment.ts";
import { dictionary } from "../engine/dictionary.ts";

export const employments = dictionary("employments", employment);
