#!/usr/bin/env perl
# Names lines that compile and go wrong.
#
# In what is awaited, g++ 12 copies a temporary bit by bit and destroys it twice: one made by braces, or a lambda
# that captures a copy. Give it a name first. Numbers in braces, vectors and colours come to no harm, nor do
# captures of `this` and by reference.
#
# Where a coroutine has no variables, it also puts the result of an awaited condition over the place where it goes on.
#
# The engine calls the hooks of a component's base; whoever calls them too runs them twice.
#
# Who includes a type without its kind of asset loads it as JSON, and the linker may take that for all others too.
use strict;
use warnings;

my $hooks = 'On(?:Created|Enabled|Started|FixedStep|Frame|LateFrame|Disabled|Destroyed|TransformChanged|'
    . 'ParentChanged|LayerChanged|FieldsChanged|Copying|CollisionEnter|CollisionExit|TriggerEnter|TriggerExit)';
my $harmless = qr/\b(?:Vector\d(?:Int)?|Color|Rect)$/;
my $brackets = qr/(\((?:[^()]++|(?-1))*+\)|\[(?:[^\[\]]++|(?-1))*+\]|\{(?:[^{}]++|(?-1))*+\})/;
my $wrong = 0;

# Whether an awaited expression holds a temporary that comes to harm.
sub is_harmed {
    my ($awaited) = @_;
    while ($awaited =~ /[\[{]/g) {
        my ($start, $before) = (pos($awaited) - 1, substr($awaited, 0, pos($awaited) - 1));
        pos($awaited) = $start;
        next unless $awaited =~ /\G$brackets/gc;
        my $inside = substr($1, 1, -1);
        $before =~ s/\s+$//;
        if (substr($awaited, $start, 1) eq '[') {
            # A lambda, unless it picks from a list.
            next if $before =~ /[\w)\]]$/;
            return 1 if grep { !/^\s*(?:this|&.*)\s*$/s } split /,/, $inside;
            # Its body is no part of the expression.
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
    # What stands in comments and quotes is no code; its length stays.
    $text =~ s{(//[^\n]*|"(?:[^"\\\n]|\\.)*"|'(?:[^'\\\n]|\\.)')}{(substr($1, 0, 1) eq '/' ? ' ' : '_') x length $1}ge;
    my $tell = sub {
        my ($place, $why) = @_;
        printf "%s:%d: %s\n", $file, 1 + (substr($text, 0, $place) =~ tr/\n//), $why;
        $wrong = 1;
    };
    while ($text =~ /(?<!operator )\bco_await\b((?:[^()\[\]{};,]++|$brackets)*)/g) {
        my ($place, $awaited) = ($-[0], $1);
        $tell->($place, 'a temporary in what is awaited: give it a name first') if is_harmed($awaited);
    }
    # All that comes before the first variable.
    while ($text =~ /\bTask<[^{};]*\)(?: const)? \{((?:\s*(?:co_await|if)\b[^;{}]*[;{])+)/g) {
        my ($place, $beginning) = ($-[1], $1);
        while ($beginning =~ /\bif $brackets/g) {
            my ($offset, $condition) = ($-[1], $1);
            $tell->($place + $offset, 'an awaited condition, and no variable before it: give its result a name first')
                if $condition =~ /\bco_await\b[^()]*\(/;
        }
    }
    while ($text =~ /\b\w+::$hooks\([^()]*\)\s*;/g) {
        $tell->($-[0], 'the engine calls this hook of the base itself');
    }
    while ($text =~ /\btemplate <>\s*struct (?:\w+::)*AssetKind<(?:\w+::)*(\w+)>/g) {
        my ($place, $type) = ($-[0], $1);
        $tell->($place, "a kind of asset apart from its type: it belongs below $type")
            unless $text =~ /\b(?:struct|class) $type\b[^;{]*\{/;
    }
}
exit $wrong;
