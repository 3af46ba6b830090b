/*
 * Measures how much memory a running local service uses while files are uploaded and downloaded,
 * after a login and 20 small uploads as a warm-up.
 */
import { readFileSync } from "node:fs";
const pid = readFileSync("/tmp/run-files.pid", "utf8").trim();
const base = "http://localhost:4793/api";
/**
 * The kernel reports VmRSS in kB, so this returns MB. It needs Linux's /proc.
 */
const rss = () => Math.round(Number(/VmRSS:\s+(\d+)/.exec(readFileSync(`/proc/${pid}/status`, "utf8"))![1]) / 1024);
const auth = await (
  await fetch(base + "/auth", { method: "POST", body: JSON.stringify({ email: "admin@vorkan.test", password: "demo12345" }) })
).json();
const { token, view } = auth.data;
const headers = { Authorization: `Bearer ${token}` };
const send = async (n: number) => {
  const f = new FormData();
  f.append("files", new Blob([Buffer.alloc(n, 1)], { type: "video/mp4" }), "big.mp4");
  return (await (await fetch(base + "/files/?assignment=file", { method: "POST", headers, body: f })).json()).result[0];
};
for (let i = 0; i < 20; i++) await send(1000);
for (const n of [5, 5, 49, 49, 49]) {
  const b = rss();
  let peak = 0;
  // Samples every 5 ms, so shorter peaks can be missed.
  const t = setInterval(() => (peak = Math.max(peak, rss())), 5);
  const id = await send(n * 2 ** 20);
  console.log(n, "MB up: before", b, "peak", peak);
  // Starts again from 0, so that the download's peak does not include the upload's.
  peak = 0;
  const c = rss();
  await (await fetch(`${base}/files/view/${id}?token=${view}`)).arrayBuffer();
  console.log("  down: before", c, "peak", peak);
  clearInterval(t);
}
