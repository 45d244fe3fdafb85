import type { Player } from "./feature";

/** Hands out what something brings that pays off elsewhere: only the feature that offers it knows. */
type Deliver<Id> = (player: Player, id: Id, extra: Readonly<Record<string, unknown>>) => void;

const purchases: Deliver<string>[] = [];
const adverts: Deliver<number>[] = [];

/** Called at every purchase with the product's id and what the buying screen sent along. Register when the module loads. */
export const onPurchase = (deliver: Deliver<string>): void => void purchases.push(deliver);
/** Called whenever an advert was watched to its end, or paid for instead. */
export const onAdvert = (deliver: Deliver<number>): void => void adverts.push(deliver);

export const deliverPurchase: Deliver<string> = (...purchase) => purchases.forEach((deliver) => deliver(...purchase));
export const deliverAdvert: Deliver<number> = (...advert) => adverts.forEach((deliver) => deliver(...advert));
