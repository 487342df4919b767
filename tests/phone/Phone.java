// The game in a Java machine, as on a phone, with stand-ins for the classes of the maker's SDK.
package org.qmxSDK;

import java.util.ArrayList;
import java.util.List;

class qmxSDK {
    static final List<String> copied = new ArrayList<>();
    static String sku = "";
    static int pulses;

    static boolean isNetworkConnected() { return false; }
    static int getRemoteConfigInt(String key) { return key.equals("max") ? 7 : 0; }
    static String getRemoteConfigString(String key) { return null; }
    static void copyToClipboard(String text) { copied.add(text); }
    static void purchaseItem(String sku, String payload) { qmxSDK.sku = sku; }
    static void performHapticFeedback() { ++pulses; }
    static void ratingUs() { throw new IllegalStateException("no store here"); }
}

class qmxAppflyer {
    static float revenue;

    static void trackRevenue(float amount, String product, String sku, String currency) { revenue += amount; }
}

class qmxAdReward {
    static int shown;

    static boolean isAdsAvailable() { return true; }
    static void showAds() { ++shown; }
    static native void nativeAddRewarded(int result);
    static native void nativeAdRewardChange(int state);
}

class qmxIAP {
    static native void nativePurchaseSuccess(String sku, String token, String payload, String order);
    static native void nativePurchaseFail(String message);
}

class qmxAccount {
    static String getEmailStatic() { return "кот🐈@castle"; }
    static void loginStatic() { nativeGetGoogleAccountSuccess(); }  // before the call returns
    static native void nativeGetGoogleAccountSuccess();
    static native void nativeGetGoogleAccountFail();
}

class Phone {
    static native void start(String assets, String profile);
    static native void play(float seconds);
    static native void stop();
    static native void watchAd();
    static native void buyDiamonds();
    static native void signIn();
    static native void askAll();
    static native int diamonds();
    static native String heard();  // since the last time

    static int wrong = 0;

    static void expect(String what, Object is, Object wanted) {
        if (is.equals(wanted)) return;
        System.err.println(what + ": " + is + " in place of " + wanted);
        ++wrong;
    }

    static void twiceFromElsewhere(Runnable answer) throws InterruptedException {
        for (int i = 0; i < 2; ++i) {
            Thread other = new Thread(answer);
            other.start();
            other.join();
        }
    }

    static void ads() throws InterruptedException {
        watchAd();
        twiceFromElsewhere(() -> qmxAdReward.nativeAddRewarded(1));
        expect("before the tick", heard(), "");
        play(0.1f);
        watchAd();
        qmxAdReward.nativeAddRewarded(0);
        qmxAdReward.nativeAdRewardChange(1);
        play(0.1f);
        expect("ads", heard(), "watched left ");
        expect("ads shown", qmxAdReward.shown, 2);
    }

    static void purchases() throws InterruptedException {
        int before = diamonds();
        buyDiamonds();
        qmxIAP.nativePurchaseFail(null);
        play(2);
        expect("refused purchase", heard(), "refused ");
        twiceFromElsewhere(() -> qmxIAP.nativePurchaseSuccess(qmxSDK.sku, "token", null, "order"));
        play(2);
        expect("diamonds after a late yes", diamonds() - before, 100);
        buyDiamonds();
        qmxIAP.nativePurchaseSuccess(qmxSDK.sku, "token", "payload", "next order");
        play(2);
        expect("purchase", heard(), "sold ");
        expect("diamonds", diamonds() - before, 200);
        expect("revenue", qmxAppflyer.revenue, 1.98f);
        expect("felt", qmxSDK.pulses > 0, true);
    }

    static void account() {
        signIn();
        qmxAccount.nativeGetGoogleAccountFail();
        play(0.1f);
        expect("account", heard(), "in ");
    }

    public static void main(String[] folders) throws InterruptedException {
        System.load(folders[0] + "/libphone.so");  // brings the game's library
        start(folders[1], folders[2]);
        ads();
        purchases();
        account();
        askAll();
        expect("answers", qmxSDK.copied, List.of("кот🐈@castle", "7", "otherwise", "not sent"));
        stop();
        System.exit(wrong);
    }
}
