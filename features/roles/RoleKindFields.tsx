/*
 * Renders two check boxes that work on the same list of selected permissions. Ticking "all"
 * replaces the list with that single key, and unticking it brings the earlier list back. Ticking
 * "recruiter" just adds a key, while unticking it also removes the permissions reserved for
 * recruiters, so that step goes through a confirmation.
 */
import { MoneyRegular } from "@fluentui/react-icons";
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { recruiterOnlyPermissions } from "#common/permissions/roles.ts";
import { useCan } from "#core/session/useAuth.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { useConfirmPermissions } from "./permissions/useConfirmPermissions.tsx";
import { useSelectedPermissions } from "./permissions/useSelectedPermissions.ts";

const texts = "roles:components.form";

/** Edits the permissions "all" and "recruiter", which determine what other permissions the role can have. */
export function RoleKindFields() {
  const { t } = useTranslation("roles");
  const { selected, change } = useSelectedPermissions();
  const canGrantAll = useCan()("all");
  const confirm = useConfirmPermissions();
  /** Selected permissions before "all" replaced them, to restore them when "all" is deselected. */
  const savedSelection = useRef<string[]>([]);
  const [isSuper, isRecruiter] = [selected.includes("all"), selected.includes("recruiter")];

  function toggleSuper() {
    // Must run before `change` replaces the list. If the role already had "all" when the form
    // opened, nothing was saved and unticking leaves an empty list.
    if (!isSuper) savedSelection.current = selected;
    change(() => (isSuper ? savedSelection.current : ["all"]));
  }
  function toggleRecruiter() {
    if (!isRecruiter) return change((keys) => [...keys, "recruiter"]);
    const isRecruiterOnly = (key: string) => recruiterOnlyPermissions.includes(key);
    // Filters the keys passed in on confirmation, not those seen at the click. With "b" as a
    // recruiter-only key, ["recruiter", "a", "b"] becomes ["a"].
    const onConfirm = () => change((keys) => keys.filter((key) => key !== "recruiter" && !isRecruiterOnly(key)));
    // The user is shown just the selected keys that will go along with "recruiter".
    confirm({ textKey: "recruiter", keys: selected.filter(isRecruiterOnly), onConfirm });
  }
  return (
    <div className="flex flex-col items-start gap-2 md:col-span-2 md:mt-1 md:*:-my-1.5">
      <FormControlLabel
        control={<Checkbox checked={isSuper} disabled={!canGrantAll} onChange={toggleSuper} />}
        label={t(`${texts}.fieldLabel.superUser`)}
      />
      <div className="flex items-center gap-2">
        <FormControlLabel
          control={<Checkbox checked={isRecruiter} disabled={isSuper} onChange={toggleRecruiter} />}
          label={t(`${texts}.fieldLabel.recruiter`)}
        />
        <TooltipIcon icon={MoneyRegular} title={t(`${texts}.tooltip.recruiter`)} className="text-warning" />
      </div>
    </div>
  );
}
