import "#kit/theme/styles.css";
import { askEarly } from "#core/requests/early.ts";

// The host page shows its ground and its mark at once; the client's code, which takes longer to read, starts a frame later.
requestAnimationFrame(() => setTimeout(() => void import("./main.tsx")));
// the own pages ask for more of the profile than its name
const profile = location.pathname.startsWith("/profile") ? [] : ["/profile"];
askEarly(({ view }) => [`/auth/?view=${encodeURIComponent(view)}`, "/settings", ...profile]);
