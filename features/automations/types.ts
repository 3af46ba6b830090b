import { ArchiveRegular, FormRegular, MailRegular, QuizNewRegular } from "@fluentui/react-icons";
import { automationTypes, type AutomationType } from "#common/records/automation.ts";
import type { IconComponent } from "#core/feature.ts";
import { hasMailboxes } from "../messages/public.ts";

export const automationTypeIcons: Record<AutomationType, IconComponent> = {
  mail: MailRegular,
  form: FormRegular,
  test: QuizNewRegular,
  archivation: ArchiveRegular,
};

/** What can be chosen. */
export const offeredTypes = automationTypes.filter((type) => type !== "mail" || hasMailboxes);
