import type { Play } from "./page";

/** From now on fights go on only while the walk lets time pass, however slow the machine is. */
export function holdFights({ server }: Play): void {
  const forward = server.forward.bind(server);
  let elapsed = server.elapsed();
  server.elapsed = () => elapsed;
  server.forward = (seconds) => {
    elapsed += seconds * 1000;
    forward(seconds);
  };
}
