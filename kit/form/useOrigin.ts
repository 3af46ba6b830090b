import { useState } from "react";
import { useSearchParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useDrafts } from "../drafts/useDrafts.ts";

type Operations<T> = { load: (id: Id, options: { background: boolean }) => Promise<unknown>; get: (id: Id) => T | undefined };

/**
 * The record with which a new one begins, as a parameter of the address names it. The form asks the service for it: handed over
 * with the navigation, it would stay in the browser's history for whoever signs in next.
 */
export function useOrigin<T>(parameter: string, { load, get }: Operations<T>) {
  const id = useSearchParams()[0].get(parameter);
  // a draft of the copy opens also when the record is gone
  const { isCache: isDrafted } = useDrafts();
  const [answer, setAnswer] = useState<{ id: Id; item?: T }>();
  const [tries, setTries] = useState(0);
  useChangeEffect(() => {
    if (!id) return;
    let isWanted = true;
    void load(id, { background: isDrafted }).then((reply) => {
      if (isWanted) setAnswer({ id, item: reply ? get(id) : undefined });
    });
    return () => void (isWanted = false);
  }, [id, tries]);

  const isAnswered = answer?.id === id;
  const item = isAnswered ? answer?.item : undefined;
  return {
    item,
    isAwaited: !!id && !isAnswered,
    /** Asks again, where the record could not be had. */
    retry: id && isAnswered && !item && !isDrafted ? () => setTries(tries + 1) : undefined,
  };
}
