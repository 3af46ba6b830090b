import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { HiringStatus } from "#common/records/candidateHiring.ts";
import { loadNamespaces } from "#core/i18n/translator.ts";
import { loadWhenIdle } from "#core/lazy.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import type { HiringEntry } from "../store.ts";
import { HiringCard } from "./HiringCard.tsx";

// preloads the dialogs that open from the list
loadWhenIdle(() =>
  Promise.all([
    import("../hiring/steps/FinishHiringForm.tsx"),
    import("../hiring/steps/HiringHistory.tsx"),
    import("../hiring/steps/StepNoteForm.tsx"),
    loadNamespaces("automations", "steps"),
  ]),
);

type HiringsBoxProps = {
  /** Whether to show active or archived hirings. */
  mode?: HiringStatus;
  status?: RequestStatus;
  list: HiringEntry[];
};

/** Lists the hirings of a candidate. One at a time can be expanded to show its steps. */
export function HiringsBox({ mode = "active", status, list }: HiringsBoxProps) {
  const { t } = useTranslation("candidates");
  const [open, setOpen] = useState<string>();
  if (!list.length) return null;
  const title = t(`candidates:components.candidateStepsBox.title.${mode === "active" ? "active" : "archive"}`);
  return (
    <CardFrame isOpen title={title} status={status} disablePadding disableGap>
      <ul className="divide-y divide-line-soft">
        {list.map((hiring) => (
          <HiringCard
            key={hiring.id}
            hiring={hiring}
            isOpen={open === hiring.id}
            onToggle={() => setOpen(open === hiring.id ? undefined : hiring.id)}
          />
        ))}
      </ul>
    </CardFrame>
  );
}
