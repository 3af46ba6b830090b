import { useEffect, useState } from "react";

/** Returns true half a second after mounting, to delay less important content. */
export function useDelayedMount() {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setDue, 500, true);
    return () => clearTimeout(timer);
  }, []);
  return isDue;
}
