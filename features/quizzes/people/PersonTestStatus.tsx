/*
 * Shows the status of a test result as an icon with the translated status as its title. It takes
 * `status` alone, so callers can spread a whole result into it.
 */
import { useTranslation } from "react-i18next";
import type { Employee } from "#core/records/employee.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { quizResultStatusIcons } from "../icons.tsx";

export type PersonTest = NonNullable<Employee["quizResults"]>[number];

export function PersonTestStatus({ status }: Pick<PersonTest, "status">) {
  const { t } = useTranslation("quizzes.results");
  return <ActionIcon {...quizResultStatusIcons[status]} title={t(`quizzes.results:components.simpleListBox.status.${status}`)} />;
}
