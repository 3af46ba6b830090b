/*
 * Maps each automation type to its icon; the Record type makes a type without an icon a compile
 * error.
 */
import { ArchiveRegular, FormRegular, MailRegular, QuizNewRegular } from "@fluentui/react-icons";
import type { AutomationType } from "#common/records/automation.ts";
import type { IconComponent } from "#core/feature.ts";

export const automationTypeIcons: Record<AutomationType, IconComponent> = {
  mail: MailRegular,
  form: FormRegular,
  test: QuizNewRegular,
  archivation: ArchiveRegular,
};
