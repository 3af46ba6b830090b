import { ArrowDownRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Virtualizer, type VirtualizerHandle } from "virtua";
import type { Id } from "#common/api.ts";
import { isSame } from "#core/lib/same.ts";
import { joinsOf } from "#core/records/joined.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { PartFailed } from "#kit/feedback/PartFailed.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { CommentItem } from "./CommentItem.tsx";
import { pageAt, runAround } from "./places.ts";
import { useStillView } from "./useStillView.ts";
import type { CommentsAccess } from "./types.ts";
import { useComments, useThread, type CommentEntry, type Place } from "./store.ts";

const joins = joinsOf("comment", ["user", "files"]);

/** Older and newer ones are loaded when so few are left on that side. */
const reserve = 10;
/** The way down is offered when so many lie below. */
const farFromEnd = 6;

/** Where the list is to go: to its end, or to one comment. */
export type Destination = { to: "end" | Id };

/** What is drawn, and whether that differs from what was drawn before above the comments in view. */
type Drawn = { comments: CommentEntry[]; isMoved: boolean };

/**
 * What comes and goes above the uppermost comment in view must not move it. The list is told of that alone, and of what
 * happened further down in a second step.
 */
function nextDrawn(before: CommentEntry[], now: CommentEntry[], top?: Id): Drawn {
  const [was = -1, is = -1] = [before, now].map((some) => some.findIndex(({ id }) => id === top));
  if (was < 0 || is < 0 || was === is) return { comments: now, isMoved: false };
  const isSameBelow = before.length - was === now.length - is;
  return { comments: isSameBelow ? now : [...now.slice(0, is), ...before.slice(was)], isMoved: true };
}

/** The uppermost comment in view, and where the list stands. */
type View = { top?: Id | undefined; isAtEnd: boolean; isFar: boolean };
const none: number[] = [];

type CommentsListProps = {
  place: Place;
  permissions: CommentsAccess;
  /** Another object each time it is to go somewhere. */
  destination: Destination;
  onDelete?: ((entityId: Id) => void) | undefined;
};

/**
 * The comments beside a record, the newest at the bottom. Whatever comes and goes while somebody reads, what they look at
 * stays where it is.
 */
export function CommentsList({ place, permissions, destination, onDelete }: CommentsListProps) {
  const { t } = useTranslation("comments");
  const { id: ownId } = useAuth();
  const { load, remove } = useComments();
  const { places, status, isLoaded } = useThread(place.entityId);
  const [goal, setGoal] = useState<Destination | null>(destination);
  const [asked, setAsked] = useState(destination);
  if (asked !== destination) {
    setAsked(destination);
    setGoal(destination);
  }
  const [drawn, setDrawn] = useState<Drawn>({ comments: [], isMoved: false });
  // what is read are the comments around this one, or around a neighbour once it is gone; without one the newest
  const [around, setAround] = useState<Id | null>(null);
  if (around && !places.includes(around)) setAround(drawn.comments.find(({ id }) => places.includes(id))?.id ?? null);
  const { first, ids } = useMemo(() => runAround(places, around), [places, around]);
  const oldestFirst = useMemo(() => ids.toReversed(), [ids]);
  const found = useRecords<CommentEntry>("comment", oldestFirst, joins);
  const [edited, edit] = useState<Id | null>(null);
  const list = useRef<VirtualizerHandle>(null);
  const box = useRef<HTMLDivElement>(null);
  const [view, setView] = useState<View>({ isAtEnd: true, isFar: false });

  const { comments } = drawn;
  useLayoutEffect(() => {
    if (comments === found) return;
    setDrawn(nextDrawn(comments, found, view.top));
    const isNewBelow = first === 0 && comments.length > 0 && found.at(-1)?.id !== comments.at(-1)?.id;
    if (isNewBelow && view.isAtEnd && !goal) setGoal({ to: "end" });
  }, [found, comments]);

  const keep = useStillView(box, comments, !!goal);

  function look() {
    const shown = list.current;
    if (!shown || !comments.length || goal) return;
    const end = shown.scrollOffset + shown.viewportSize;
    const [upper, lower] = [shown.findItemIndex(shown.scrollOffset), shown.findItemIndex(end)];
    const next: View = {
      top: comments[upper]?.id,
      isAtEnd: first === 0 && end > shown.scrollSize - 24,
      isFar: first > 0 || comments.length - 1 - lower >= farFromEnd,
    };
    keep(comments.slice(upper, lower + 1).map(({ id }) => id));
    if (!isSame(view, next)) setView(next);
    if (status === "loading") return;
    const older = first + ids.length;
    if (upper < reserve && older < places.length) void load(place, { page: pageAt(older) });
    else if (first > 0 && comments.length - lower < reserve) void load(place, { page: pageAt(first - 1) });
  }

  // a comment that was asked for may lie on a page that has not been loaded
  const missed = useRef<Destination>(null);
  useEffect(() => {
    if (!goal || !isLoaded || status === "loading") return;
    const { to } = goal;
    const isThere = to === "end" ? places.length === 0 || !!places[0] : places.includes(to);
    if (!isThere) {
      // one that is gone is asked for once
      if (missed.current === goal) return setGoal(null);
      missed.current = goal;
      return void load(place, to === "end" ? {} : { id: to });
    }
    const target = to === "end" ? null : to;
    if (target !== around) return setAround(target);
    const index = target ? comments.findIndex(({ id }) => id === target) : comments.length - 1;
    if (index < 0) return places.length > 0 ? undefined : setGoal(null);
    const go = () => list.current?.scrollToIndex(index, { align: target ? "center" : "end" });
    let frame = 0;
    // heights are known once the rows are drawn: it has arrived when it stands still
    function arrive(still: number, left: number, before?: number) {
      go();
      const now = box.current!.scrollTop;
      if (still === 0 || left === 0) return setGoal(null);
      frame = requestAnimationFrame(() => arrive(now === before ? still - 1 : 3, left - 1, now));
    }
    arrive(3, 40);
    return () => cancelAnimationFrame(frame);
  }, [goal, isLoaded, status, around, comments]);

  useEffect(() => {
    if (status === "success" && !goal) look();
  }, [status, goal, comments]);

  // what is written below takes room from the list, which then keeps its end in view
  const keepEnd = useEffectEvent(() => {
    if (view.isAtEnd && !goal && comments.length) list.current?.scrollToIndex(comments.length - 1, { align: "end" });
  });
  useEffect(() => {
    const observer = new ResizeObserver(keepEnd);
    observer.observe(box.current!);
    return () => observer.disconnect();
  }, []);

  const removeOne = useCallback(
    async (id: Id) => {
      if (await remove(place, id)) onDelete?.(place.entityId);
    },
    [place.entityId, onDelete],
  );
  const { canWrite, canOtherDelete } = permissions;
  const editedAt = edited ? comments.findIndex(({ id }) => id === edited) : -1;
  return (
    <div className="relative min-h-0 flex-1">
      <div ref={box} tabIndex={-1} className="flex h-full flex-col overflow-y-auto px-5 outline-none [overflow-anchor:none]">
        <div className="flex-1" />
        {isLoaded && !places.length && (
          <Alert severity="info" className="mx-auto my-4 w-fit">
            {t("comments:components.sideBar.alert.noComments")}
          </Alert>
        )}
        {!isLoaded && status === "error" && <PartFailed retry={() => void load(place)} />}
        <Virtualizer
          ref={list}
          data={comments}
          shift={drawn.isMoved}
          bufferSize={600}
          keepMounted={editedAt < 0 ? none : [editedAt]}
          // by now it knows itself where it stands
          onScroll={look}
        >
          {(comment) => {
            const isOwn = comment.user?.id === ownId;
            return (
              <div key={comment.id} className="pb-2">
                <CommentItem
                  item={comment}
                  isOwn={isOwn}
                  mayWrite={canWrite}
                  mayDelete={canWrite && (isOwn || canOtherDelete)}
                  isEdited={comment.id === edited}
                  edit={edit}
                  remove={removeOne}
                />
              </div>
            );
          }}
        </Virtualizer>
      </div>
      {status === "loading" && (
        <span className="pointer-events-none absolute inset-x-0 top-2 flex justify-center">
          <Spinner size={20} />
        </span>
      )}
      <button
        type="button"
        aria-label={t("comments:components.sideBar.scrollDown")}
        inert={!view.isFar}
        onClick={() => setGoal({ to: "end" })}
        className={`icon-button absolute right-6 bottom-3 rounded-full! border border-line bg-raised shadow-float transition-opacity duration-200 [&>svg]:text-[16px] ${view.isFar ? "" : "opacity-0"}`}
      >
        <ArrowDownRegular />
      </button>
    </div>
  );
}
