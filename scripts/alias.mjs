// The short names of imports across rooms, for Vite and Vitest; tsconfig.json has the same for the compiler and tsx.
import { root } from "./steps.mjs";

export const alias = [
  { find: /^#jsx\/.*/, replacement: `${root}/content/jsx/jsx-runtime.ts` },
  { find: /^#(content|server|tests)\//, replacement: `${root}/$1/` },
  { find: /^#(?=\w+\/|scripts$)/, replacement: `${root}/src/` },
];
