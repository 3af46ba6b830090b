import { ArchiveRegular, FormRegular, MailRegular, QuizNewRegular } from "@fluentui/react-icons";
import { automationTypes, type AutomationType } from "#common/records/automation.ts";
import type { IconComponent } from "#core/feature.ts";
import { hasMailboxes } from "../messages/public.ts";
import { hasQuizzes } from "../quizzes/public.ts";
import { hasSurveys } from "../surveys/public.ts";

export const automationTypeIcons: Record<AutomationType, IconComponent> = {
  mail: MailRegular,
  form: FormRegular,
  test: QuizNewRegular,
  archivation: ArchiveRegular,
};

const isThere: Record<AutomationType, boolean> = { mail: hasMailboxes, form: hasSurveys, test: hasQuizzes, archivation: true };

/** What can be chosen. */
export const offeredTypes = automationTypes.filter((type) => isThere[type]);
