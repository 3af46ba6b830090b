import type { Feature } from "../engine/feature.ts";
import { assigned } from "./processes/assigned.ts";
import { processSettings } from "./processes/settings.ts";
import { templates } from "./processes/templates.ts";

/** Processes: the steps to complete when employees join, move or leave, and their progress. */
export const processFeatures: Feature[] = [{ ...templates, settings: processSettings }, assigned];
