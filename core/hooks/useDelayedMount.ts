import { useEffect, useState } from "react";

/** True half a second after the component appeared, for what need not be there at once. */
export function useDelayedMount() {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setDue, 500, true);
    return () => clearTimeout(timer);
  }, []);
  return isDue;
}
