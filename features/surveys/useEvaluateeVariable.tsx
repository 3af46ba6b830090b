/*
 * Builds a custom tool for the text editor that puts a variable on the clipboard instead of
 * inserting it into the text. Its title and its message both name the variable.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { evaluateeVariable as variable } from "#common/records/survey.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import { DynamicFieldIcon } from "#kit/icons/glyphs.tsx";
import type { CustomTool } from "#kit/markdown/editing/tools.ts";

/** Returns an editor tool that copies the variable for the evaluated person's name. */
export function useEvaluateeVariable(): CustomTool & { title: string } {
  const { t } = useTranslation("surveys");
  const { show } = useSnackbarInitiator();
  const copy = useCopyText();
  // Keeps the same tool object between renders until the translation, snackbar or copy function
  // changes.
  return useMemo(
    () => ({
      name: "evaluatee",
      title: t("surveys:components.formQuestionsField.tooltip.variable", { variable }),
      icon: <DynamicFieldIcon />,
      async action() {
        // The message waits for the copy and is skipped if that resolves to a falsy value.
        if (await copy(variable))
          show({ message: t("surveys:components.formQuestionsField.notification.copyVariable", { variable }) }, "info");
      },
    }),
    [t, show, copy],
  );
}
