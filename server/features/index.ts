import type { Feature } from "../engine/feature.ts";
import { analyticsFeatures } from "./analytics.ts";
import { assistant } from "./assistant.ts";
import { auth } from "./auth.ts";
import { automations } from "./automations.ts";
import { candidates } from "./candidates.ts";
import { comments } from "./comments.ts";
import { consent } from "./consent.ts";
import { dashboard } from "./dashboard.ts";
import { departments } from "./departments.ts";
import { employments } from "./employments.ts";
import { eventFeatures } from "./events.ts";
import { fields } from "./fields.ts";
import { files } from "./files.ts";
import { genders } from "./genders.ts";
import { groups } from "./groups.ts";
import { hirings } from "./candidates/hirings.ts";
import { holidays } from "./holidays.ts";
import { integrations } from "./integrations.ts";
import { inventoryFeatures } from "./inventory.ts";
import { invitations } from "./invitations.ts";
import { knowledge } from "./knowledge.ts";
import { leaveFeatures } from "./leave.ts";
import { levels } from "./levels.ts";
import { locations } from "./locations.ts";
import { messages } from "./messages.ts";
import { notifications } from "./notifications.ts";
import { ownership } from "./ownership.ts";
import { platforms } from "./platforms.ts";
import { positions } from "./positions.ts";
import { posts } from "./posts.ts";
import { processFeatures } from "./processes.ts";
import { profile } from "./profile.ts";
import { quizzes } from "./quizzes.ts";
import { reactions } from "./reactions.ts";
import { passwordReset } from "./passwordReset.ts";
import { roles } from "./roles.ts";
import { searching } from "./search.ts";
import { settings } from "./settings.ts";
import { skills } from "./skills.ts";
import { steps } from "./steps.ts";
import { stream } from "./stream.ts";
import { surveyFeatures } from "./surveys.ts";
import { system } from "./system.ts";
import { tags } from "./tags.ts";
import { templates } from "./templates.ts";
import { tenants } from "./tenants.ts";
import { timetables } from "./timetables.ts";
import { tokens } from "./tokens.ts";
import { users } from "./users.ts";
import { vacancies } from "./vacancies.ts";

/** All features of the service. */
export const features: Feature[] = [
  auth,
  invitations,
  passwordReset,
  tokens,
  stream,
  system,
  tenants,
  searching,
  assistant,
  settings,
  notifications,
  dashboard,
  profile,
  integrations,
  consent,
  comments,
  users,
  files,
  ownership,
  roles,
  positions,
  employments,
  departments,
  levels,
  genders,
  timetables,
  holidays,
  locations,
  skills,
  tags,
  platforms,
  templates,
  fields,
  steps,
  automations,
  vacancies,
  candidates,
  hirings,
  knowledge,
  ...surveyFeatures,
  quizzes,
  ...leaveFeatures,
  ...processFeatures,
  ...eventFeatures,
  messages,
  ...inventoryFeatures,
  ...analyticsFeatures,
  posts,
  reactions,
  groups,
];
