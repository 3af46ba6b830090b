import { Suspense, useDeferredValue, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { Spinner } from "../../feedback/Spinner.tsx";
import { FormCard } from "../../form/FormFrame.tsx";

type Body = Record<string, unknown>;
type Access = { canEdit: (property: string) => boolean };

/** A card of a person's form: what it edits, who sees it and what is sent of it. */
export type PersonCard<V, A extends Access> = {
  /**
   * Names its title: "address" stands for "users:components.form.sectionTitle.address", what has a colon for itself. Without
   * one, the content brings cards of its own.
   */
  title?: string;
  /** What it edits of the form. */
  properties: (keyof V & string)[];
  /** Who sees it; unless said otherwise, whoever may change the first of its members. */
  isShown?: (access: A) => boolean;
  isOpen?: boolean | ((access: A) => boolean);
  Content: ComponentType;
  /** Stands in the header. */
  Action?: ComponentType;
  /** What is sent of those members that are to be sent, where that is not what the form holds. */
  toBody?: (sent: Partial<V>, values: V, access: A) => Body;
};

type CardsProps<V, A extends Access> = {
  /** Whose words the titles are. */
  feature: string;
  cards: PersonCard<V, A>[];
  access: A;
  /** Members that were filled in from elsewhere: their cards open. */
  filled?: readonly string[];
};

/** Draws one card after the other, and what is typed meanwhile first: nobody waits for the last card to fill in the first. */
export function PersonCards<V, A extends Access>({ cards: [first, ...others], ...props }: CardsProps<V, A>) {
  const isDrawn = useDeferredValue(true, false);
  return (
    <>
      <Card {...props} {...first!} />
      {isDrawn && others.length > 0 && <PersonCards {...props} cards={others} />}
    </>
  );
}

type CardProps<V, A extends Access> = Omit<CardsProps<V, A>, "cards"> & PersonCard<V, A>;

function Card<V, A extends Access>(props: CardProps<V, A>) {
  const { feature, access, filled, title, properties, isShown, isOpen = false, Content, Action } = props;
  const name = title?.includes(":") ? title : `${feature}:components.form.sectionTitle.${title}`;
  const { t } = useTranslation(name.split(":")[0]);
  if (!(isShown ? isShown(access) : access.canEdit(properties[0]!))) return null;
  if (!title) return <Content />;
  const startsOpen = typeof isOpen === "function" ? isOpen(access) : isOpen;
  return (
    <FormCard
      title={t(name)}
      collapsible
      collapseStartState={!startsOpen}
      needOpen={filled?.some((name) => properties.includes(name as never)) || undefined}
      holds={properties}
      headerProps={Action && { action: <Action /> }}
    >
      {startsOpen ? (
        <Content />
      ) : (
        // what is opened later may wait for its words, and the page stands meanwhile
        <Suspense fallback={<Spinner className="m-auto" />}>
          <Content />
        </Suspense>
      )}
    </FormCard>
  );
}

/** The request for these members of the form, as far as the user may change them. */
export function toPersonBody<V, A extends Access>(cards: PersonCard<V, A>[], values: V, names: string[], access: A): Body {
  const parts = cards.map(({ properties, toBody = (sent: Partial<V>): Body => sent }) => {
    const sent = properties.filter((name) => names.includes(name) && access.canEdit(name));
    return sent.length ? toBody(Object.fromEntries(sent.map((name) => [name, values[name]])) as Partial<V>, values, access) : {};
  });
  return Object.assign({}, ...parts) as Body;
}

export const numbered = (rows: object[] = []) => rows.map((row, ordering) => ({ ...row, ordering }));
