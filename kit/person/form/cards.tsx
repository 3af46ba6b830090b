import { Suspense, useDeferredValue, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { Spinner } from "../../feedback/Spinner.tsx";
import { FormCard } from "../../form/FormFrame.tsx";

type Body = Record<string, unknown>;
type Access = { canEdit: (property: string) => boolean };

/** Card of a person's form: its fields, access and request body. */
export type PersonCard<V, A extends Access> = {
  /**
   * Translation key of the title: "address" stands for "users:components.form.sectionTitle.address"; keys with a colon are complete.
   * Without a title, the content renders its own cards.
   */
  title?: string;
  /** Form fields in the card. */
  properties: (keyof V & string)[];
  /** Checks whether the card is visible. By default, the user needs permission to edit its first field. */
  isShown?: (access: A) => boolean;
  /** Whether the card is open at first. */
  isOpen?: boolean | ((access: A) => boolean);
  Content: ComponentType;
  /** Rendered in the header. */
  Action?: ComponentType;
  /** Converts the fields to the request body, if it differs from the form's values. */
  toBody?: (sent: Partial<V>, values: V, access: A) => Body;
};

type CardsProps<V, A extends Access> = {
  /** Namespace of the titles. */
  feature: string;
  cards: PersonCard<V, A>[];
  access: A;
  /** Pre-filled fields, whose cards start open. */
  filled?: readonly string[];
};

/** Renders the cards one by one, with priority for user input, so that the first card is usable immediately. */
export function PersonCards<V, A extends Access>({ cards: [first, ...others], ...props }: CardsProps<V, A>) {
  const areOthersRendered = useDeferredValue(true, false);
  return (
    <>
      <Card {...props} {...first!} />
      {areOthersRendered && others.length > 0 && <PersonCards {...props} cards={others} />}
    </>
  );
}

type CardProps<V, A extends Access> = Omit<CardsProps<V, A>, "cards"> & PersonCard<V, A>;

function Card<V, A extends Access>(props: CardProps<V, A>) {
  const { feature, access, filled, title, properties, isShown, isOpen = false, Content, Action } = props;
  const titleKey = title?.includes(":") ? title : `${feature}:components.form.sectionTitle.${title}`;
  const { t } = useTranslation(titleKey.split(":")[0]);
  const isVisible = isShown ? isShown(access) : access.canEdit(properties[0]!);
  if (!isVisible) return null;
  if (!title) return <Content />;
  const startsOpen = typeof isOpen === "function" ? isOpen(access) : isOpen;
  const isFilled = properties.some((name) => filled?.includes(name));
  return (
    <FormCard
      title={t(titleKey)}
      collapsible
      collapseStartState={!startsOpen}
      // Without a value, the user opens and closes the card.
      needOpen={isFilled || undefined}
      fieldNames={properties}
      headerProps={Action && { action: <Action /> }}
    >
      {startsOpen ? (
        <Content />
      ) : (
        // A card that the user opens shows a spinner until its texts are loaded. Open cards wait for them with the page.
        <Suspense fallback={<Spinner className="m-auto" />}>
          <Content />
        </Suspense>
      )}
    </FormCard>
  );
}

/** Returns the request body for the given fields, as far as the user can edit them. */
export function toPersonBody<V, A extends Access>(cards: PersonCard<V, A>[], values: V, names: string[], access: A): Body {
  const bodies = cards.map(({ properties, toBody = (sent: Partial<V>): Body => sent }) => {
    const sentNames = properties.filter((name) => names.includes(name) && access.canEdit(name));
    if (sentNames.length === 0) return {};
    const sent = Object.fromEntries(sentNames.map((name) => [name, values[name]])) as Partial<V>;
    return toBody(sent, values, access);
  });
  return Object.assign({}, ...bodies) as Body;
}

/** Adds the position of each row as its `ordering`. */
export const withOrdering = (rows: object[] = []) => rows.map((row, ordering) => ({ ...row, ordering }));

/** Replaces empty texts by null, for properties that servers only accept with a value or null. */
export const withNull = <V extends object>(sent: V, ...names: (keyof V)[]): V => ({
  ...sent,
  ...Object.fromEntries(names.flatMap((name) => (sent[name] === "" ? [[name, null]] : []))),
});
