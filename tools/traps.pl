#!/usr/bin/env perl
# Lists lines that compile but go wrong.
#
# In an awaited expression, g++ 12 copies some temporaries bit by bit and destroys them twice: those made with braces,
# and lambdas that capture a copy. Give them a name first. Vectors, colours and braces with only numbers are safe, as
# are captures of `this` and by reference.
#
# In a coroutine without variables, g++ 12 also overwrites the resume point with the result of an awaited condition.
#
# The engine calls the hooks of a component's base. Calling them yourself runs them twice.
#
# An `AssetLoader` belongs in the file of its type. Code that only includes the type would load it as JSON,
# and the linker might pick that version for all code.
use strict;
use warnings;

my $hooks = 'On(?:Created|Enabled|Started|FixedStep|Frame|LateFrame|Disabled|Destroyed|TransformChanged|'
    . 'ParentChanged|LayerChanged|FieldsChanged|Copying|CollisionEnter|CollisionExit|TriggerEnter|TriggerExit)';
my $harmless = qr/\b(?:Vector\d(?:Int)?|Color|Rect)$/;
my $brackets = qr/(\((?:[^()]++|(?-1))*+\)|\[(?:[^\[\]]++|(?-1))*+\]|\{(?:[^{}]++|(?-1))*+\})/;
my $wrong = 0;

# Whether an awaited expression holds a temporary that would be destroyed twice.
sub is_harmed {
    my ($awaited) = @_;
    while ($awaited =~ /[\[{]/g) {
        my ($start, $before) = (pos($awaited) - 1, substr($awaited, 0, pos($awaited) - 1));
        pos($awaited) = $start;
        next unless $awaited =~ /\G$brackets/gc;
        my $inside = substr($1, 1, -1);
        $before =~ s/\s+$//;
        if (substr($awaited, $start, 1) eq '[') {
            # A lambda, unless the bracket is an index.
            next if $before =~ /[\w)\]]$/;
            return 1 if grep { !/^\s*(?:this|&.*)\s*$/s } split /,/, $inside;
            # The lambda's body isn't part of the expression.
            $awaited =~ /\G\s*(?:\((?:[^()]++|\((?:[^()]++|\([^()]*\))*\))*\))?[^{(]*?(?=\{)/gc;
            $awaited =~ /\G$brackets/gc;
        } elsif ($before !~ $harmless && $inside =~ /[^-+\d.f,\s]/) {
            return 1;
        }
    }
    return 0;
}

for my $file (@ARGV ? @ARGV : split /\n/, `find engine game tests tools -name '*.h' -o -name '*.cpp' | sort`) {
    open my $in, '<', $file or die "$file: $!";
    my $text = do { local $/; <$in> };
    # Blank out comments and quotes, keeping their length.
    $text =~ s{(//[^\n]*|"(?:[^"\\\n]|\\.)*"|'(?:[^'\\\n]|\\.)')}{(substr($1, 0, 1) eq '/' ? ' ' : '_') x length $1}ge;
    my $report = sub {
        my ($place, $why) = @_;
        printf "%s:%d: %s\n", $file, 1 + (substr($text, 0, $place) =~ tr/\n//), $why;
        $wrong = 1;
    };
    while ($text =~ /(?<!operator )\bco_await\b((?:[^()\[\]{};,]++|$brackets)*)/g) {
        my ($place, $awaited) = ($-[0], $1);
        $report->($place, 'a temporary in an awaited expression: give it a name first') if is_harmed($awaited);
    }
    # The beginning of each coroutine, up to its first variable.
    while ($text =~ /\bTask<[^{};]*\)(?: const)? \{((?:\s*(?:co_await|if)\b[^;{}]*[;{])+)/g) {
        my ($place, $beginning) = ($-[1], $1);
        while ($beginning =~ /\bif $brackets/g) {
            my ($offset, $condition) = ($-[1], $1);
            $report->($place + $offset, 'an awaited condition with no variable before it: give its result a name first')
                if $condition =~ /\bco_await\b[^()]*\(/;
        }
    }
    while ($text =~ /\b\w+::$hooks\([^()]*\)\s*;/g) {
        $report->($-[0], "the engine already calls the base's hook");
    }
    while ($text =~ /\btemplate <>\s*struct (?:\w+::)*AssetLoader<(?:\w+::)*(\w+)>/g) {
        my ($place, $type) = ($-[0], $1);
        $report->($place, "an AssetLoader in a different file from its type: it belongs below $type")
            unless $text =~ /\b(?:struct|class) $type\b[^;{]*\{/;
    }
}
exit $wrong;
