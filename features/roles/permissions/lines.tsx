/*
 * Renders the three kinds of lines in the permissions tree: groups, dividers and single
 * permissions. `GroupLine` and `RowLine` read the context and reduce it to a few plain props,
 * which they pass to the memoized `Group` and `Row`. A change of the selection therefore runs the
 * thin outer components, but the costly markup renders again only where the state of a line
 * differs. Clicks go back through `togglePermissions` with the keys that the line stands for.
 */
import { ChevronRight16Regular, LockClosed16Regular } from "@fluentui/react-icons";
import Checkbox from "@mui/material/Checkbox";
import { memo, use, useId } from "react";
import { useTranslation } from "react-i18next";
import type { RolesBlock } from "#core/feature.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { rowsOf, type PermissionRow } from "./catalogue.ts";
import { PermissionsContext, type Lock } from "./PermissionsContext.ts";

/**
 * "hasAll" is left out because it is ruled out before the lookup. Any other new `Lock` value needs
 * a text here.
 */
const lockTexts = {
  needsRecruiterRole: "roles:components.form.tooltip.isRecruiter",
  needsSuperUser: "roles:components.form.tooltip.isSuperUser",
};

type PermissionCheckboxProps = {
  /**
   * "part" is drawn as the indeterminate state and occurs only for groups.
   */
  checkState: "on" | "part" | "off";
  lock?: Lock;
  onChange: () => void;
  /**
   * Connects the check box to its text for screen readers: a group points to its button, a row to
   * its label and description.
   */
  inputProps: { id?: string; "aria-labelledby"?: string; "aria-describedby"?: string };
};

/** Shows the check box of a row, and why it is disabled. Roles with all permissions ("hasAll") need no reason. */
function PermissionCheckbox({ checkState, lock, onChange, inputProps }: PermissionCheckboxProps) {
  const { t } = useTranslation("roles");
  return (
    <>
      {lock && lock !== "hasAll" && (
        <ClampedTooltip title={t(lockTexts[lock])}>
          <span className="relative flex flex-none text-warning">
            <LockClosed16Regular />
          </span>
        </ClampedTooltip>
      )}
      <Checkbox
        className="-m-2 max-sm:-m-3 max-sm:p-3"
        checked={checkState === "on"}
        indeterminate={checkState === "part"}
        disabled={!!lock}
        onChange={onChange}
        slotProps={{ input: inputProps }}
      />
    </>
  );
}

/** Returns the state of a row as simple values, so that only changed rows render again. */
function useLineState(keys: string[]) {
  // The context has to be provided by a parent such as `PermissionsTree`; outside it, this
  // destructuring throws.
  const { checkStateOf, lockOf, togglePermissions } = use(PermissionsContext)!;
  // The first two values are strings or undefined, and `togglePermissions` keeps its identity, so
  // the shallow comparison of `memo` can find them equal.
  return { checkState: checkStateOf(keys), lock: lockOf(keys), togglePermissions };
}
type LineState = ReturnType<typeof useLineState>;

type GroupLineProps = { block: RolesBlock; isOpen: boolean; onToggle: (title: string) => void };

/**
 * Dividers are skipped, as they have no key. During a search, `block` holds just the matching
 * rows, so the state covers only those.
 */
export const GroupLine = (props: GroupLineProps) => <Group {...props} {...useLineState(rowsOf(props.block).map(({ key }) => key))} />;

const Group = memo(function Group({ block, isOpen, onToggle, checkState, lock, togglePermissions }: GroupLineProps & LineState) {
  // The part before the colon is the namespace: "roles:list.title" gives "roles". Titles come from
  // different features, so it cannot be fixed.
  const { t } = useTranslation(block.title.split(":")[0]);
  const id = useId();
  // The button's `after:` layer covers the whole row, so a click beside the title also opens the
  // group. The lock icon is positioned and comes later, which keeps it above that layer and its
  // tooltip reachable.
  return (
    <li className="relative flex h-11 items-center gap-3 border-t border-line pr-4 pl-3 hover:bg-hover max-sm:h-12 sm:pr-5">
      <button
        type="button"
        id={id}
        aria-expanded={isOpen}
        onClick={() => onToggle(block.title)}
        className="flex min-w-0 flex-1 items-center gap-2 text-left font-semibold text-ink after:absolute after:inset-0 focus-visible:outline-0 focus-visible:after:outline-2 focus-visible:after:-outline-offset-2 focus-visible:after:outline-accent-focus"
      >
        <ChevronRight16Regular className={`flex-none text-muted transition-transform ${isOpen ? "rotate-90" : ""}`} />
        <span className="truncate">{t(block.title)}</span>
      </button>
      <PermissionCheckbox
        {...{ checkState, lock }}
        onChange={() => togglePermissions(rowsOf(block).map(({ key }) => key))}
        inputProps={{ "aria-labelledby": id }}
      />
    </li>
  );
});

export const DividerLine = () => <li role="separator" className="border-t border-line" />;

/**
 * `checkState` stands after the spread and so replaces the value from `useLineState`. A single key
 * is either selected or not, never "part".
 */
export function RowLine({ row }: { row: PermissionRow }) {
  const { isSelected } = use(PermissionsContext)!;
  // Roles can have permissions that the user may not grant. Only groups ignore them.
  return <Row row={row} {...useLineState([row.key])} checkState={isSelected(row.key) ? "on" : "off"} />;
}

/**
 * `row` is the object from the catalogue itself, which filtering does not copy, so typing in the
 * search leaves unchanged rows alone.
 */
const Row = memo(function Row({ row, checkState, lock, togglePermissions }: { row: PermissionRow } & LineState) {
  const { t } = useTranslation(row.title.split(":")[0]);
  // Generated per instance, so a permission listed in two groups still gets distinct ids.
  const id = useId();
  const descriptionId = `${id}-about`;
  // Without a tooltip text, the icon shows the permission's key and is left out of the tab order.
  return (
    <li className="flex items-center gap-3 border-t border-line-soft py-[7px] pr-4 pl-9 sm:pr-5 sm:pl-10">
      <div className={`min-w-0 flex-1 ${lock ? "text-faint" : "text-muted"}`}>
        <div className="flex items-center gap-1.5">
          <label htmlFor={id} className={`min-w-0 font-semibold wrap-anywhere ${lock ? "" : "cursor-pointer text-ink"}`}>
            {t(row.title)}
          </label>
          <TooltipIcon isTabbable={!!row.tooltip} title={row.tooltip ? t(row.tooltip) : row.key} className="text-faint" />
        </div>
        <p id={descriptionId} className="text-xs">
          {t(row.description)}
        </p>
      </div>
      <PermissionCheckbox
        {...{ checkState, lock }}
        onChange={() => togglePermissions([row.key])}
        inputProps={{ id, "aria-describedby": descriptionId }}
      />
    </li>
  );
});
