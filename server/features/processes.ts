import type { Feature } from "../engine/feature.ts";
import { assigned } from "./processes/assigned.ts";
import { processSettings } from "./processes/settings.ts";
import { templates } from "./processes/templates.ts";

/** Processes: what has to happen when people come, move and leave, and how far it is for each of them. */
export const processFeatures: Feature[] = [{ ...templates, settings: processSettings }, assigned];
