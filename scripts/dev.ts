// Development server: the service with the demo company, and the client with hot reloading.
import { createServer } from "vite";

process.env.DEMO_PASSWORD ||= "demo";
const { url } = await import("../server/main.ts");
process.env.VORKAN_SERVICE ||= url;
const client = await createServer();
await client.listen();
client.printUrls();
