import type { Feature } from "../engine/feature.ts";
import { reports } from "./analytics/reports.ts";
import { schedules } from "./analytics/schedules.ts";
import { schemas } from "./analytics/schemas.ts";

/** Reports: what a company counts, once or again and again. */
export const analyticsFeatures: Feature[] = [schemas, reports, schedules];
