/*
 * Provides the cards of the company map and the round button that sits on their lower edge.
 * Whether a person can be opened is decided by the caller's `linkTo`: without a link, the same
 * content is rendered as plain text. The cards have fixed sizes because the chart centres them
 * with negative margins derived from those sizes, so a change here needs a matching change in
 * `CompanyChart`.
 */
import { Add16Regular, PeopleTeam20Regular, PersonStar20Regular, Subtract16Regular } from "@fluentui/react-icons";
import type { ReactNode, Ref } from "react";
import { useTranslation } from "react-i18next";
import { Link, type LinkProps } from "react-router";
import type { IconComponent } from "#core/feature.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { companyId, type MapDepartment, type MapPerson } from "./mapTree.ts";

/** Returns the link to a person's page, or undefined if the user may not open it. */
export type PersonLink = (person: MapPerson) => Pick<LinkProps, "to" | "state"> | undefined;

type OptionalLinkProps = { link?: ReturnType<PersonLink>; className: string; children: ReactNode };

/**
 * Both variants get the same classes, so the layout doesn't depend on the permission. The hover
 * style is added only where a click leads somewhere.
 */
const OptionalLink = ({ link, className, children }: OptionalLinkProps) =>
  link ? (
    <Link {...link} className={`${className} hover:bg-hover hover:text-ink`}>
      {children}
    </Link>
  ) : (
    <div className={className}>{children}</div>
  );

type DepartmentCardProps = { department: MapDepartment; linkTo: PersonLink };

/**
 * Measures 275 by 150 pixels, which the chart halves to margins of 137.5 and 75. The card of the
 * company itself, recognized by `companyId`, shows only the name. Without a head, `linkTo` isn't
 * called and a placeholder text replaces the name.
 */
export function DepartmentCard({ department: { id, name, head, usersCount = 0 }, linkTo }: DepartmentCardProps) {
  const { t } = useTranslation("users");
  const rowClassName = "flex h-8 items-center gap-2.5 rounded-lg px-3";
  const renderIcon = (Icon: IconComponent, title: string) => (
    <ClampedTooltip title={title}>
      <span className="flex flex-none text-muted">
        <Icon />
      </span>
    </ClampedTooltip>
  );
  return (
    <div className="flex h-[150px] w-[275px] flex-col rounded-[10px] border border-edge bg-surface text-[16px] leading-6">
      <h2 className="flex min-w-0 flex-1 items-center justify-center px-5 text-[20px] leading-7 font-bold tracking-[-0.022em] text-ink">
        <span className="truncate" title={name}>
          {name}
        </span>
      </h2>
      {id !== companyId && (
        <div className="border-t border-line px-2 pt-2 pb-[18px]">
          <OptionalLink link={head ? linkTo(head) : undefined} className={rowClassName}>
            {renderIcon(PersonStar20Regular, t("users:components.userDepartmentsTree.chart.supervisor"))}
            <span className="truncate">{head?.name ?? t("users:components.userDepartmentsTree.noUser")}</span>
          </OptionalLink>
          <div className={rowClassName}>
            {renderIcon(PeopleTeam20Regular, t("users:components.userDepartmentsTree.chart.users"))}
            {usersCount}
          </div>
        </div>
      )}
    </div>
  );
}

/**
 * Is 250 pixels wide and 60 high. The chart's margins of 125 and 30 thus centre the first person
 * of a column on the node's position, and the others follow below.
 */
export const PersonCard = ({ person, linkTo }: { person: MapPerson; linkTo: PersonLink }) => (
  <OptionalLink
    link={linkTo(person)}
    className="flex h-15 w-[250px] items-center gap-2.5 rounded-[10px] border border-line bg-surface pr-2 pl-2.5 text-base text-muted"
  >
    <InitialsAvatar text={person.name} fileId={person.avatar} className="size-10 text-base" />
    <span className="min-w-0 flex-1">
      <b className="block truncate text-[16px] font-semibold text-ink">{person.name}</b>
      <span className="block truncate">{person.email}</span>
    </span>
  </OptionalLink>
);

type FoldButtonProps = {
  label: string;
  /**
   * Left undefined by the button that loads more people. React then omits `aria-expanded`, and the
   * plus icon is shown.
   */
  isOpen?: boolean;
  /**
   * Doesn't disable the button, so it keeps the focus while loading. The caller has to ignore
   * clicks that come too early.
   */
  isLoading?: boolean;
  onClick: () => void;
  ref?: Ref<HTMLButtonElement>;
};

/** Button on the lower edge of a card that expands or collapses its children. */
export function FoldButton({ label, isOpen, isLoading = false, onClick, ref }: FoldButtonProps) {
  const Icon = isOpen ? Subtract16Regular : Add16Regular;
  // Positioned absolutely, so the parent must be a positioned element. It is 32 pixels high and
  // lowered by 16, which puts its centre on the edge. On touch screens, an invisible area around
  // it enlarges the target.
  return (
    <button
      ref={ref}
      type="button"
      aria-label={label}
      aria-expanded={isOpen}
      aria-busy={isLoading}
      onClick={onClick}
      className="absolute -bottom-4 left-1/2 flex size-8 -translate-x-1/2 items-center justify-center rounded-full border border-control bg-surface text-text hover:border-control-hover pointer-coarse:before:absolute pointer-coarse:before:-inset-2.5"
    >
      {isLoading ? <Spinner size={16} color="inherit" /> : <Icon />}
    </button>
  );
}
