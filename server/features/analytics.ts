import type { Feature } from "../engine/feature.ts";
import { reports } from "./analytics/reports.ts";
import { schedules } from "./analytics/schedules.ts";
import { schemas } from "./analytics/schemas.ts";

/** Reports, their schemas and schedules. */
export const analyticsFeatures: Feature[] = [schemas, reports, schedules];
